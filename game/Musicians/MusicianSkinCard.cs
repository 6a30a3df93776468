namespace Festival.Game.Musicians;

/// <summary>Something to wear, and what it costs.</summary>
public sealed class MusicianSkinCard : Component
{
    public Button Btn = null!;
    public Panel Frame = null!;
    public Image Portrait = null!;
    public Text SkinName = null!;
    public Text SkinDesc = null!;
    public SceneObject Worn = null!;
    public Button BtnBuy = null!;
    public Text Price = null!;

    private Action? _choose, _buy;

    protected override void Awake()
    {
        Btn.OnTap(() => _choose!());
        BtnBuy.OnTap(() => _buy!());
    }

    /// <param name="skin">Null: the musician's own clothes.</param>
    /// <param name="isShown">He stands there in it now.</param>
    public void SetData(MusicianModel musician, MusicianSkinItem? skin, bool isShown, Action choose)
    {
        var musicians = App.Instance.MusicianManager;
        _choose = choose;
        _buy = () =>
        {
            musicians.BuySkin(musician.Id, skin!);
            if (musicians.HasSkin(musician.Id, skin))
                AudioManager.PlaySound(AudioClipName.UnlockSound);
        };
        bool isOwned = musicians.HasSkin(musician.Id, skin);
        Btn.State = isShown ? "selected" : null;
        Frame.Style = musician.QualityStyle;
        Portrait.Source = skin?.AvatarImagePath ?? musician.OwnAvatarImagePath;
        SkinName.Value = UiUtility.GetText(skin?.Name ?? "MusicianInfoPage_OwnClothes");
        SkinDesc.Value = UiUtility.GetText(skin?.Desc ?? "MusicianInfoPage_OwnClothesDesc");
        Worn.SetActive(isOwned && isShown);
        BtnBuy.Object.SetActive(!isOwned);
        if (!isOwned)
            Price.Value = CostUtility.FormatValue(skin!.Price[0]);
    }
}
