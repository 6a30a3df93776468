namespace Festival.Game.Management;

/// <summary>A figure that explains itself when it is tapped, and shows itself again at the next tap.</summary>
public sealed class DetailSwtichInfo : Component
{
    public SceneObject NormalUi = null!;
    public SceneObject DetailUi = null!;

    public void Show(bool isDetail)
    {
        NormalUi.SetActive(!isDetail);
        DetailUi.SetActive(isDetail);
    }

    protected override void Awake() => GetComponent<Button>()!.OnTap(() => Show(!DetailUi.ActiveSelf));
}
