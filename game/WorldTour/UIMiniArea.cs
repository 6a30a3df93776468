using System.Collections;
using static Festival.Game.WorldTour.WorldTourAreaState;

namespace Festival.Game.WorldTour;

/// <summary>A country on the tour's map: grey until the agency gets there.</summary>
public sealed class UIMiniArea : Component
{
    /// <summary>The country, and the agency level that is at home there.</summary>
    public int Id;

    public Button BtnClick = null!;
    public SceneObject RectRunningStyle = null!;
    public SceneObject RectCompletedStyle = null!;
    public SceneObject RectLockedStyle = null!;
    public Sequence AnimRunningStyleIn = null!;
    public Sequence AnimRunningStyleOut = null!;
    public Sequence AnimCompletedStyleIn = null!;
    public Sequence AnimLockedStyleOut = null!;
    public Text TextName = null!;
    public Text TextLock = null!;

    public void SetStyle(WorldTourAreaState state)
    {
        foreach (var sequence in (ReadOnlySpan<Sequence>)[AnimRunningStyleIn, AnimRunningStyleOut, AnimCompletedStyleIn, AnimLockedStyleOut])
            sequence.Reset();
        RectRunningStyle.SetActive(state is Running or WaitingPlayerAgreeComplete);
        RectCompletedStyle.SetActive(state == Completed);
        RectLockedStyle.SetActive(state == Locked);
        TextName.Value = UiUtility.GetText(TableManager.Tables.TbWorldTourArea[Id].NameIdt);
        TextLock.Value = UiUtility.GetLevelLabel(Id);
    }

    public void PrepareCompleteAnim() => SetStyle(Running);

    public IEnumerator PlayCompleteAnim()
    {
        RectCompletedStyle.SetActive(true);
        AnimCompletedStyleIn.Restart();
        AnimRunningStyleOut.Restart();
        AudioManager.PlaySound(AudioClipName.WorldTourNewAreaUnlock);
        while (AnimCompletedStyleIn.IsPlaying || AnimRunningStyleOut.IsPlaying)
            yield return null;
        SetStyle(Completed);
    }

    public void PrepareUnlockAnim() => SetStyle(Locked);

    /// <summary>The colours come back.</summary>
    public IEnumerator PlayUnlockAnim()
    {
        RectRunningStyle.SetActive(true);
        AnimRunningStyleIn.Restart();
        AnimLockedStyleOut.Restart();
        while (AnimRunningStyleIn.IsPlaying || AnimLockedStyleOut.IsPlaying)
            yield return null;
        SetStyle(Running);
    }
}
