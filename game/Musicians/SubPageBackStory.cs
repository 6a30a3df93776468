namespace Festival.Game.Musicians;

/// <summary>What a musician tells of himself, and when he goes on.</summary>
public sealed class SubPageBackStory : Component
{
    public List<MusicianStorySection> Sections = [];

    public void SetData(MusicianModel model)
    {
        for (int i = 0; i < Sections.Count; i++)
            Sections[i].SetData(model.Story.ElementAtOrDefault(i), model.Level);
    }
}
