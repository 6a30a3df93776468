namespace Festival.Game.Guides;

public enum TutorialRecordVersion { NoVersion, Init, ShortGuides }
