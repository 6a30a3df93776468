namespace Festival.Game.Musicians;

/// <summary>What a musician's figures mean. Of those still to be found it shows the most they can reach.</summary>
public sealed class MusicianAttributeTipPage : DataPage<MusicianAttributeTipPage, MusicianModel>
{
    public Button BtnCloseBG = null!;
    public Button BtnClose = null!;
    public Text TextFameValue = null!;
    public Text TextShowIncomeValue = null!;
    public Text TextMusicStudioBonusValue = null!;
    public SceneObject RectDVDropAttribute = null!;
    public Text TextProducedDVValue = null!;
    public SceneObject RectExtraDropAttribute = null!;
    public Text TextHQDV = null!;

    protected override void Awake() => CloseBy(BtnClose, BtnCloseBG);

    protected override void OnOpenBefore()
    {
        GameUtility.SetActive(GameBranchConfig.HasJars, RectDVDropAttribute, RectExtraDropAttribute);
        var musician = Data;
        var (fame, income, bonus, mood) = musician.IsUnlocked
            ? (musician.Fame, musician.ShowIncomeCurrent, musician.MusicStudioBonusCurrent, musician.ProducedDVAmountCurrent)
            : (musician.MaxFrame, musician.ShowIncomeMax, musician.MusicStudioBonusMax, musician.ProducedDVAmountMax);
        TextFameValue.Value = FormatUtility.FormatNumber(fame, useSeparator: true);
        TextShowIncomeValue.Value = FormatUtility.FormatNumber(income, useSeparator: true);
        TextMusicStudioBonusValue.Value = FormatUtility.FormatNumber(bonus, useSeparator: true);
        TextProducedDVValue.Value = FormatUtility.FormatNumber(mood, useSeparator: true);
        TextHQDV.Value = musician.DescribeGoosebumps();
    }
}
