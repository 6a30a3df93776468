namespace Festival.Game.Progression;

/// <summary>A place: a record of gold, silver or bronze, or a number.</summary>
public sealed class RankBadge : Component
{
    public SceneObject Rank1 = null!;
    public SceneObject Rank2 = null!;
    public SceneObject Rank3 = null!;
    public SceneObject RankOther = null!;
    public Text rankText = null!;

    public void Show(int place, string text)
    {
        Rank1.SetActive(place == 1);
        Rank2.SetActive(place == 2);
        Rank3.SetActive(place == 3);
        RankOther.SetActive(place > 3);
        rankText.Value = text;
    }
}
