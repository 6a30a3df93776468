namespace Festival.Game.Presentation;

/// <summary>The music layers by rank: of those that may be heard, the lowest is.</summary>
public enum AudioBgmLayerId
{
    TheVocalMiniGameRunningBGM1 = -22,
    TheVocalMiniGameRunningBGM2 = -21,
    TheVocalMiniGamePrepareBGM = -20,
    WorldTourBGM = -10,
    GachaBGM = -5,
    SceneStage = 1,
    Sim = 99,
    LoginBGM = 999,
}
