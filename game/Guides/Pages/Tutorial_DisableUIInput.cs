namespace Festival.Game.Guides;

/// <summary>Nothing to see: it lies over everything while a guide runs, and takes all touches.</summary>
public sealed class Tutorial_DisableUIInput : UIPage;
