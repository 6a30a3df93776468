namespace Festival.Game.Musicians;

public enum MusicianCategoryType { Unlocked, Locked }

public enum MusicianSubCategoryType { None, Performing, NotPerforming }

/// <summary>A section of the musicians' list.</summary>
public readonly record struct MusicianCategorisedData(MusicianCategoryType CategoryType, MusicianSubCategoryType SubCategoryType, List<MusicianModel> Models);
