namespace Festival.Game.Musicians;

public readonly record struct MusicianSystemUnlockEventData;
public readonly record struct MusicianSkinUnlockEventData;
public readonly record struct MusicianStoryUnlockEventData;

/// <summary>Somebody has changed his clothes.</summary>
public readonly record struct MusicianSkinChangeEvent(int MusicianId);

/// <summary>The red dot of the musicians' entry was set or cleared.</summary>
public readonly record struct MusicianUIAttentionMarkEventData;

/// <summary>A new day on the open map: nobody has played yet.</summary>
public readonly record struct MusicianShowTimesResetEvent;

public readonly record struct MusicianFragmentChangeEvent(int NewCount, MusicianQualityType QualityType);
public readonly record struct FragmentExchangeMusicianEvent(int CostFragmentCount, int FragmentExchangeMusicianID, MusicianQualityType CostFragmentQualityType);
public readonly record struct FragmentExchangeCommonRewardEvent(int ItemCount, int ConstFragmentCount, CommonRewardType ItemType, MusicianQualityType CostFragmentQualityType);

/// <summary>Somebody who was there already has come again, more practised or less.</summary>
public readonly record struct MusicianResetEvent(int MusicianId);
