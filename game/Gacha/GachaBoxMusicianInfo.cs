namespace Festival.Game.Gacha;

/// <summary>A musician who has just been won.</summary>
public readonly record struct GachaBoxMusicianInfo(int id, bool isNew, MusicianQualityType musicianQualityType = default, GameCurrencyNum? ObtainedExtraReward = null);
