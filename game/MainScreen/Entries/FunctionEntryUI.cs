namespace Festival.Game.MainScreen;

/// <summary>
/// A feature's place on the main screen: locked or hidden until the feature opens, with a red dot when something waits there.
/// The main page lets it ask the feature, so nobody has to tell the entry.
/// </summary>
public abstract class FunctionEntryUI : Component, IMainPageEntry
{
    public Button BtnEntry = null!;
    public SceneObject RectHintDot = null!;
    public SceneObject? ImgIconLock;

    protected abstract IFeature Feature { get; }

    /// <summary>Off for features that nobody should know of before they open.</summary>
    protected virtual bool IsShownWhenLocked => true;

    public virtual void Init() => BtnEntry.OnTap(OnBtnClick);

    public virtual void Refresh()
    {
        bool isUnlocked = Feature.IsBaseFunctionValid;
        Object.SetActive(isUnlocked || IsShownWhenLocked);
        BtnEntry.Grey = isUnlocked ? 0 : 1;
        ImgIconLock?.SetActive(!isUnlocked);
        RectHintDot.SetActive(isUnlocked && Feature.MainPageEntryAttentionEnable);
    }

    private void OnBtnClick() => Feature.Enter();
}
