using System.Collections;

namespace Festival.Game.Guides;

/// <summary>Somebody stands there and talks, letter by letter. A tap completes the line, the next one goes on.</summary>
public sealed class Tutorial_Dialog : UIPage
{
    private const float VoiceFadeSeconds = 0.3f;

    public SceneObject DialogContent = null!;

    /// <summary>Invites to go on once the line is complete.</summary>
    public Button NextButton = null!;

    /// <summary>The whole screen.</summary>
    public Button NextButton2 = null!;
    public Text SpeakerName = null!;
    public Text DialogueText = null!;
    public Sequence DialogOpenAnim = null!;
    public Image NPCImage_Left = null!;
    public Image NPCImage_Right = null!;
    public Image NPCImage_Middle = null!;
    public SceneObject BlackOverlay_Low = null!;
    public SceneObject BlackOverlay_High = null!;

    private (Widget Part, Vector2 Place)[] _places = [];
    private SoundHandle _voice;
    private Tween? _reveal;
    private int _letters, _heardLetters, _requests;

    /// <summary>Lets another thread read the speakers, who are large, before they are to be seen.</summary>
    public static void Prepare(TutorialDialog dialog)
    {
        if (dialog.DialogList is [var first, ..])
            Sprite.Prepare(PictureOf(dialog.Speaker, first.NpcState));
    }

    /// <summary>Ends when the last line has been left and the bubble is gone.</summary>
    public IEnumerator StartDialog(TutorialDialog dialog)
    {
        _requests = 0;
        var speech = Play(dialog.Audio);
        BlackOverlay_Low.SetActive(dialog.BlackOverlayState == DialogBlackOverlayState.Low);
        BlackOverlay_High.SetActive(dialog.BlackOverlayState == DialogBlackOverlayState.High);
        SpeakerName.Value = UiUtility.GetText($"Guide_{dialog.Speaker}");
        foreach (var (part, place) in _places)
            part.At = place + dialog.Offset;
        DialogOpenAnim.Restart();
        var speaker = ShowSpeaker(dialog.NpcPosition);
        var entrance = speaker?.Object.GetComponentInChildren<Sequence>();
        entrance?.Restart();

        foreach (var line in dialog.DialogList)
        {
            Say(line, dialog.Speaker);
            while (_requests == 0)
                yield return null;
            _requests--;
            if (!string.IsNullOrEmpty(line.AnalyticsParam))
                AnalyticsManager.OnGuide(line.AnalyticsParam);
        }

        NextButton.SetActive(false);
        AudioManager.StopSound(speech, VoiceFadeSeconds);
        AudioManager.StopSound(_voice, VoiceFadeSeconds);
        entrance?.PlayBackward();
        DialogOpenAnim.PlayBackward();
        while (DialogOpenAnim.IsPlaying)
        {
            speaker?.Alpha = DialogContent.Widget!.Alpha;
            yield return null;
        }
    }

    protected override void Awake()
    {
        NextButton.Clicked += NextButtonOnClick;
        NextButton2.Clicked += NextButtonOnClick;
        _places = Array.ConvertAll<Widget, (Widget, Vector2)>([DialogContent.Widget!, NPCImage_Left, NPCImage_Right, NPCImage_Middle], static part => (part, part.At));
    }

    protected override void Update()
    {
        if (_reveal is not { IsPlaying: true } || _letters < _heardLetters + Math.Max(AudioConfig.Instance.TextAudioInterval, 1))
            return;
        _heardLetters = _letters;
        AudioManager.PlaySound(AudioClipName.TextShowUp);
    }

    protected override void OnCloseAfter() => _reveal?.Kill();

    private void NextButtonOnClick()
    {
        if (_reveal is { IsPlaying: true })
            _reveal.Complete();
        else
            _requests++;
    }

    private void Say(in TutorialDialog.Dialog line, DialogSpeaker speaker)
    {
        AudioManager.StopSound(_voice, VoiceFadeSeconds);
        _voice = Play(line.Audio);
        string picture = PictureOf(speaker, line.NpcState);
        foreach (var image in (ReadOnlySpan<Image>)[NPCImage_Left, NPCImage_Right, NPCImage_Middle])
            image.Source = picture;
        DialogueText.Value = UiUtility.GetText(line.IDT);
        Reveal(0);
        NextButton.SetActive(false);
        int count = DialogueText.CharacterCount;
        _heardLetters = 0;
        _reveal = Tween.Float(0, count, count / GameUiConfig.Instance.TextAnimSpeed, Reveal, Ease.Linear, unscaled: true)
            .OnComplete(CompleteLine);
    }

    private static string PictureOf(DialogSpeaker speaker, DialogNPCState state) => speaker.ToString().ToLowerInvariant() + state;

    private void CompleteLine()
    {
        DialogueText.VisibleCharacters = -1;
        NextButton.SetActive(true);
    }

    private static SoundHandle Play(AssetPathRef sound) => sound.Load<AudioClip>() is { } clip ? AudioManager.PlaySound(clip) : default;

    private void Reveal(float letters) => DialogueText.VisibleCharacters = _letters = (int)letters;

    private Image? ShowSpeaker(DialogNPCPosition position)
    {
        NPCImage_Left.SetActive(position == DialogNPCPosition.Left);
        NPCImage_Right.SetActive(position == DialogNPCPosition.Right);
        NPCImage_Middle.SetActive(position == DialogNPCPosition.Middle);
        var speaker = position switch
        {
            DialogNPCPosition.Left => NPCImage_Left,
            DialogNPCPosition.Right => NPCImage_Right,
            DialogNPCPosition.Middle => NPCImage_Middle,
            _ => null,
        };
        speaker?.Alpha = 1;
        return speaker;
    }
}
