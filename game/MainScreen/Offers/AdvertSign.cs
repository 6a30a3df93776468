namespace Festival.Game.MainScreen;

/// <summary>A camera beside an offer. It goes when there are no adverts any more.</summary>
public sealed class AdvertSign : Component
{
    protected override void OnEnable() => Update();

    protected override void Update()
    {
        if (App.Instance.AccountManager.IsNoAds())
            Object.SetActive(false);
    }
}
