namespace Festival.Game.Musicians;

/// <summary>What a musician brings to a show, or what levels and ranks add to it.</summary>
public readonly record struct MusicianAttributeIncrease(
    int ShowIncomeTotal,
    int MusicStudioBonusTotal,
    int ProducedDVAmountTotal,
    float HigherQualityDVChanceTotal,
    int HigherQualityDVAmountTotal)
{
    /// <summary>Of several entries of one kind the last one counts.</summary>
    public static MusicianAttributeIncrease From(List<AttributeIncreaseInfo> entries)
    {
        var total = new MusicianAttributeIncrease();
        foreach (var entry in entries)
            total = entry switch
            {
                AttributeIncrease_ShowIncome e => total with { ShowIncomeTotal = e.Value },
                AttributeIncrease_MusicStudioBonus e => total with { MusicStudioBonusTotal = e.Value },
                AttributeIncrease_ProducedDVAmount e => total with { ProducedDVAmountTotal = e.Value },
                AttributeIncrease_HigherQualityDVChance e => total with { HigherQualityDVChanceTotal = e.Value },
                AttributeIncrease_HigherQualityDVAmount e => total with { HigherQualityDVAmountTotal = e.Value },
                _ => throw new ArgumentOutOfRangeException(nameof(entries), entry, null),
            };
        return total;
    }

    public static MusicianAttributeIncrease operator +(MusicianAttributeIncrease a, MusicianAttributeIncrease b) => new(
        a.ShowIncomeTotal + b.ShowIncomeTotal,
        a.MusicStudioBonusTotal + b.MusicStudioBonusTotal,
        a.ProducedDVAmountTotal + b.ProducedDVAmountTotal,
        a.HigherQualityDVChanceTotal + b.HigherQualityDVChanceTotal,
        a.HigherQualityDVAmountTotal + b.HigherQualityDVAmountTotal);

    public static MusicianAttributeIncrease operator -(MusicianAttributeIncrease a, MusicianAttributeIncrease b) => new(
        a.ShowIncomeTotal - b.ShowIncomeTotal,
        a.MusicStudioBonusTotal - b.MusicStudioBonusTotal,
        a.ProducedDVAmountTotal - b.ProducedDVAmountTotal,
        a.HigherQualityDVChanceTotal - b.HigherQualityDVChanceTotal,
        a.HigherQualityDVAmountTotal - b.HigherQualityDVAmountTotal);
}
