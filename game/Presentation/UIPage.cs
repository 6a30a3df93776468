namespace Festival.Game.Presentation;

/// <summary>The base of every page.</summary>
public abstract class UIPage : Component;
