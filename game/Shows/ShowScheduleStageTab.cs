namespace Festival.Game.Shows;

public sealed class ShowScheduleStageTab : Component
{
    public Text TextStageName = null!;
    public SceneObject LockMark = null!;

    private Action<int>? _onClick;

    private Button Button => GetComponent<Button>()!;

    public int RefStageId { get; private set; }

    protected override void Awake() => Button.OnTap(OnClick);

    /// <param name="stage">Null: the map has no such stage.</param>
    public void SetData(StageModel? stage, Action<int> onClick)
    {
        Object.SetActive(stage != null);
        if (stage == null)
            return;
        (RefStageId, _onClick) = (stage.Id, onClick);
        TextStageName.Value = UiUtility.GetText(SimManager.Instance.DevZoneMap[stage.Id].Info.IdtName);
        LockMark.SetActive(!stage.IsBuilt);
    }

    public void SetFocus(bool isFocused) => Button.State = isFocused ? "selected" : null;

    private void OnClick() => _onClick?.Invoke(RefStageId);
}
