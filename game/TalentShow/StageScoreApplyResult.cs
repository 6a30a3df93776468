namespace Festival.Game.TalentShow;

/// <summary>What a play has come to.</summary>
/// <param name="StarRating">The stage's targets that have been won so far, in all plays.</param>
public readonly record struct StageScoreApplyResult(int StarRating, long FinalScore, bool IsNewRecord);
