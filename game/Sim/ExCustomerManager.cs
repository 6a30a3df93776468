using System.Collections;

namespace Festival.Game.Sim;

/// <summary>The helicopter pad, where extra visitors land: one helicopter at a time, the next ones wait.</summary>
public sealed class ExCustomerManager : Component, IMapSelectable
{
    /// <summary>What a tap takes for the pad, with the helicopter on it.</summary>
    private static readonly Bounds Ground = new(new(-4, 0, -4), new(4, 2.5f, 4));

    public float FocusCameraSize = 13;

    private readonly Queue<VipSpawnData> _vipSpawnBuffer = [];
    private CrowdSpawner _crowdSpawner = null!;
    private CrowdSpawnerEffect_VIPSpawn? _currEffect;
    private int _customerSpawnCount;

    public bool IsSpawningProcessPlaying => _currEffect != null;

    /// <summary>The last roll.</summary>
    public int GetExtraCustomerCount => _customerSpawnCount;

    protected override void Awake()
    {
        App.Instance.ExCustomerManager = this;
        _crowdSpawner = GetComponent<CrowdSpawner>() ?? throw new InvalidOperationException("The helicopter pad needs a CrowdSpawner.");
    }

    /// <summary>Rolls how many visitors an advert brings: a share of the day's flow.</summary>
    public int RandomExtraCustomerCount()
    {
        var (share, limit) = (AdParamConfig.Instance.ExCustomerRange, AdParamConfig.Instance.ExCustomerLimitRange);
        float count = SimManager.Instance.UpdateDayCustomerFlow() * GameUtility.RandomFloat(share.X, share.Y);
        return _customerSpawnCount = Math.Clamp((int)MathF.Round(count), limit.Min, limit.Max);
    }

    /// <param name="isAutoSpawn">Opens the doors at once; otherwise <see cref="AllowVipSpawn"/> does.</param>
    /// <param name="isAutoLeave">Flies off when everybody is out; otherwise <see cref="MakeHelicopterLeave"/> sends it away.</param>
    public void StartSpawnVipProcess(int spawnCount, bool isAutoSpawn, bool isAutoLeave, Action? onInAnimFinish = null, Action? onCustomerSpawnFinish = null)
    {
        _vipSpawnBuffer.Enqueue(new(spawnCount, isAutoSpawn, isAutoLeave, onInAnimFinish, onCustomerSpawnFinish));
        if (_currEffect == null)
            StartNext();
    }

    public void AllowVipSpawn()
    {
        if (_currEffect != null)
            _currEffect.AllowSpawningPeople = true;
    }

    public void MakeHelicopterLeave() => _currEffect?.PlayAnimOut(OnHelicopterGone);

    public void FocusCamera() => SimManager.Instance.MainCamera?.Visit(Object.Position, FocusCameraSize);

    float? IMapSelectable.Hit(Vector3 from, Vector3 to) => Ground.Transform(Object.WorldMatrix).Hit(from, to);

    /// <summary>The player has tapped the pad: the same as the offer that is on show.</summary>
    public void OnSelected(bool select)
    {
        if (App.Instance.UIManager.GetPage(UIPageId.MainPage) is MainPage { IsActiveAndEnabled: true, IsExCustomerPaneShown: true } main)
            main.OnExCustomerClicked();
    }

    private void StartNext()
    {
        if (!_vipSpawnBuffer.TryDequeue(out var arrival))
            return;
        _crowdSpawner.SpawnOneWave(arrival.VIPSpawnNumber);
        if (_crowdSpawner.EffectList.LastOrDefault() is not CrowdSpawnerEffect_VIPSpawn { CurrentPhase: CrowdSpawnerEffect_VIPSpawn.CinematicPhase.None } effect)
            return;
        _currEffect = effect;
        _currEffect.PlayAnimIn(() => arrival.OnInAnimFinish?.Invoke(), () => OnEverybodyOut(arrival));
        _currEffect.AllowSpawningPeople = arrival.IsAutoSpawn;
    }

    private void OnEverybodyOut(VipSpawnData arrival)
    {
        if (arrival.IsAutoLeave)
            MakeHelicopterLeave();
        StartRoutine(SeeOff());
        arrival.OnVIPSpawnFinish?.Invoke();
    }

    /// <summary>Whoever has watched them land also sees the helicopter out of the picture.</summary>
    private IEnumerator SeeOff()
    {
        var camera = SimManager.Instance.MainCamera!;
        while (_currEffect is { CurrentPhase: CrowdSpawnerEffect_VIPSpawn.CinematicPhase.HelicopterOut }
            && camera.CheckPointInCamera(_crowdSpawner.TimelineHelicopterOut!.Helicopter.Position))
            yield return null;
        camera.EndVisit();
    }

    private void OnHelicopterGone()
    {
        _currEffect = null;
        StartNext();
    }

    private sealed record VipSpawnData(int VIPSpawnNumber, bool IsAutoSpawn, bool IsAutoLeave, Action? OnInAnimFinish, Action? OnVIPSpawnFinish);
}
