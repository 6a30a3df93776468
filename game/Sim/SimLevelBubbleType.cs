namespace Festival.Game.Sim;

public enum SimLevelBubbleType { Null, HideQualityBubble, GuildeDrawingBubble, NullMusicianStateBubble }
