namespace Festival.Game.Musicians;

/// <summary>Up to three musicians to choose from.</summary>
public sealed class MusicianClipExchangeItem : Component
{
    public List<MusicianCell> MusicianCells = [];
    public List<SceneObject> Selecteds = [];

    public void SetData(List<MusicianModel> models, MusicianClipExchangeShelf shelf, Action<MusicianModel> click)
    {
        for (int i = 0; i < MusicianCells.Count; i++)
        {
            MusicianCells[i].Object.SetActive(i < models.Count);
            Selecteds[i].SetActive(i < models.Count && models[i] == shelf.Musician);
            if (i >= models.Count)
                continue;
            MusicianCells[i].SetData(models[i], click);
            MusicianCells[i].SetGreyMaskActive(shelf.HasChosen && models[i] != shelf.Musician);
        }
    }
}
