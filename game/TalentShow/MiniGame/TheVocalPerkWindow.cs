namespace Festival.Game.TalentShow;

/// <summary>Two bits of luck, of which the player takes one or none. Then the curtain goes up.</summary>
public sealed class TheVocalPerkWindow : Component
{
    private const float Delay = 0.08f;

    public List<TheVocalMiniGamePerkItem> Items = [];
    public Button BtnStagePerkWindowClose = null!;

    private TheVocalMiniGameLaunchHandler _launch = null!;

    /// <summary>Once for each time that it is shown.</summary>
    public event Action? Done;

    public void Show(TheVocalMiniGameLaunchHandler launch)
    {
        _launch = launch;
        Object.SetActive(true);
        for (int i = 0; i < Items.Count; i++)
        {
            Items[i].Object.SetActive(i < launch.RolledPerkInfos.Count);
            if (i < launch.RolledPerkInfos.Count)
                Items[i].SetData(launch.RolledPerkInfos[i], i * Delay);
        }
    }

    /// <summary>Without any luck.</summary>
    public void Decline()
    {
        AudioManager.PlaySound(AudioClipName.CloseUI);
        Finish();
    }

    protected override void Awake()
    {
        BtnStagePerkWindowClose.Clicked += Decline;
        foreach (var item in Items)
            item.Taken += OnTaken;
    }

    private void OnTaken(TheVocalMiniGamePerkItem item)
    {
        // An advert may end when the play has long begun.
        if (!Object.IsActive)
            return;
        item.Apply(_launch);
        Finish();
    }

    private void Finish()
    {
        Object.SetActive(false);
        Done?.Invoke();
    }
}
