namespace Festival.Game.Presentation;

/// <summary>
/// A page that shows something certain and makes no sense without it: <c>CakePage.Open(cake)</c>.
/// The data are there before <see cref="UIObject.OnOpenBefore"/>.
/// </summary>
public abstract class DataPage<TSelf, TData> : UIPage, IDataPage where TSelf : DataPage<TSelf, TData>
{
    protected TData Data { get; private set; } = default!;

    /// <summary>Opens the page that has the name of its class.</summary>
    public static TSelf? Open(TData data, bool needAnim = true, bool isModal = false) => Open(Enum.Parse<UIPageId>(typeof(TSelf).Name), data, needAnim, isModal);

    /// <summary>For a class that serves several pages.</summary>
    public static TSelf? Open(UIPageId id, TData data, bool needAnim = true, bool isModal = false) =>
        (TSelf?)App.Instance.UIManager.OpenWithData(id, needAnim, isModal, page => ((TSelf)page).Data = data);
}

/// <summary>Marks the pages that <see cref="UIManager.OpenPage"/> refuses to open empty.</summary>
internal interface IDataPage;
