namespace Festival.Game.Platform;

/// <summary>What the store knows about a gift code.</summary>
/// <param name="IsGift">Of these, everybody may use only one.</param>
/// <param name="Rewards">Rows of the table of gift codes, with their amounts.</param>
public sealed record GiftCode(string CdKey, bool IsGift, IReadOnlyList<(int Id, int Value)> Rewards);
