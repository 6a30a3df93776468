namespace Festival.Game.Musicians;

/// <summary>Up to three musicians to choose from.</summary>
public sealed class MusicianClipExchangeItem : Component
{
    public List<MusicianCell> MusicianCells = [];
    public List<SceneObject> Selecteds = [];

    public void SetData(List<MusicianModel> models, MusicianModel? chosen, Action<MusicianModel> click)
    {
        for (int i = 0; i < MusicianCells.Count; i++)
        {
            MusicianCells[i].Object.SetActive(i < models.Count);
            Selecteds[i].SetActive(i < models.Count && models[i] == chosen);
            if (i >= models.Count)
                continue;
            MusicianCells[i].SetData(models[i], click);
            MusicianCells[i].SetGreyMaskActive(chosen != null && models[i] != chosen);
        }
    }
}
