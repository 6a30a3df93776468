namespace Festival.Game.Shows;

/// <summary>A step of the ladder: so many musicians, and what they earn together.</summary>
public sealed class ShowScheduleIncomeTipsItem : Component
{
    public List<ShowScheduleIncomeItem> Slot = [];
    public Panel BgNormal = null!;
    public Text Bounds = null!;

    /// <param name="size">How many musicians this step takes.</param>
    public void UpdateSlotData(List<MusicianModel> musicians, int size, string bonus)
    {
        for (int i = 0; i < Slot.Count; i++)
        {
            Slot[i].Object.SetActive(i < size);
            Slot[i].SetData(i < musicians.Count ? musicians[i] : null);
        }
        bool isReached = size <= musicians.Count;
        BgNormal.State = isReached ? null : "none";
        Bounds.Value = bonus;
        Object.Widget!.Grey = isReached ? 0 : 0.8f;
    }
}
