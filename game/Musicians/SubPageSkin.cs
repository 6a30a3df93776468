namespace Festival.Game.Musicians;

/// <summary>A musician's wardrobe. Trying things on is free.</summary>
public sealed class SubPageSkin : Component
{
    /// <summary>The first one holds his own clothes.</summary>
    public List<MusicianSkinCard> Cards = [];

    /// <summary>Shows the musician in something that is not his yet.</summary>
    public event Action<MusicianSkinItem>? TriedOn;

    private MusicianModel _musician = null!;

    public void SetData(MusicianModel model)
    {
        _musician = model;
        Show(model.Skin);
    }

    private void Show(MusicianSkinItem? worn)
    {
        for (int i = 0; i < Cards.Count; i++)
        {
            var skin = i == 0 ? null : _musician.Skins.ElementAtOrDefault(i - 1);
            Cards[i].Object.SetActive(i == 0 || skin != null);
            Cards[i].SetData(_musician, skin, skin == worn, () => Choose(skin));
        }
    }

    private void Choose(MusicianSkinItem? skin)
    {
        var musicians = App.Instance.MusicianManager;
        if (musicians.HasSkin(_musician.Id, skin))
        {
            musicians.WearSkin(_musician.Id, skin);
            return;
        }
        Show(skin);
        TriedOn?.Invoke(skin!);
    }
}
