namespace Festival.Game.Guides;

/// <summary>Stands on a list: a guide can point at parts of its rows.</summary>
public sealed class TutorialListUiRef : TutorialUiRef
{
    public SceneObject FindElement(int index, string elementId)
    {
        var row = GetComponent<VirtualList>()?.CellAt(index) ?? throw new ArgumentOutOfRangeException(nameof(index), $"TutorialListUiRef.GetButtonByIndex超出列表范围，id={Id}，index={index}");
        return row.GetComponentsInChildren<TutorialListUiElementRef>(includeInactive: true).Find(element => element.Id == elementId)?.Object
            ?? throw new KeyNotFoundException($"TutorialListUiRef.GetButtonByIndex没有找到任何子元素，index={index}，子元素ID={elementId}");
    }
}

/// <summary>A part of a row that a guide can point at.</summary>
public sealed class TutorialListUiElementRef : Component
{
    public string Id = "";
}
