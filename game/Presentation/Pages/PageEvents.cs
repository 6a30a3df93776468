namespace Festival.Game.Presentation;

public readonly record struct PageOpenEvent(UIPage Page);
public readonly record struct PageCloseEvent(UIPage Page);
