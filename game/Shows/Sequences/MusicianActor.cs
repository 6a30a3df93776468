namespace Festival.Game.Shows;

/// <summary>The figure of a musician, wherever one is seen: on the boards, at auditions, in the pictures of pages.</summary>
public sealed class MusicianActor : Component
{
    /// <summary>How dark somebody stands who is not to be had any more.</summary>
    private const float Dim = 0.434f;

    private const float BubbleHeight = 2.1f, BubbleSeconds = 1.5f;

    public FigureRenderer Figure { get; private set; } = null!;

    /// <summary>What bubbles follow.</summary>
    public SceneObject UIBubbleRoot { get; private set; } = null!;

    /// <summary>Null: nobody.</summary>
    public int? CurrentActorId { get; private set; }

    public static MusicianActor Create(int actorId, SceneObject parent, bool isNear = false)
    {
        var actor = new SceneObject($"MusicianActor{actorId}", parent) { Layer = parent.Layer }.AddComponent<MusicianActor>();
        actor.LoadSkin(actorId, isNear);
        return actor;
    }

    /// <param name="isNear">Seen from close by, with all details.</param>
    public void LoadSkin(int actorId, bool isNear = false)
    {
        DisposeSkin();
        if (TableManager.Tables.TbMusicianActor.GetOrDefault(actorId) is not { } row)
            return;
        string model = isNear ? row.PrefabPath : $"{row.PrefabPath}-stage";
        Figure.Model = Assets.Load<Model>(model) ?? throw new InvalidOperationException($"The musician's figure {actorId} has no model {model}.");
        CurrentActorId = actorId;
        Figure.Play("idle");
    }

    public void DisposeSkin()
    {
        if (CurrentActorId == null)
            return;
        CurrentActorId = null;
        Figure.Model = null;
        SetDim(false);
    }

    /// <param name="clip">"own": the one in which this musician plays.</param>
    public void PlayAnim(string clip, float fadeSeconds = 0.25f)
    {
        if (Figure.Model is { } model)
            Figure.Play(clip == PlayCue.Own ? model.Clip : clip, fadeSeconds);
    }

    public void PopEmojiBubble(ShowSequenceEmojiType emojiType) =>
        (App.Instance.UIManager.OpenWorldUI(WorldUIId.ShowEmojiBubble, UIBubbleRoot) as ShowEmojiBubble)?.SetData(emojiType, BubbleSeconds);

    public void SetDim(bool isDim) => Figure.Shade = isDim ? Dim : 0;

    protected override void Awake()
    {
        Figure = Object.GetOrAddComponent<FigureRenderer>();
        UIBubbleRoot = new("UIBubbleRoot", Object) { LocalPosition = new(0, BubbleHeight, 0) };
    }
}
