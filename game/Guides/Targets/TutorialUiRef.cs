namespace Festival.Game.Guides;

/// <summary>Something that a guide can point at, show or hide.</summary>
public class TutorialUiRef : GuideTarget<TutorialUiRef>
{
    public static SceneObject Find(string id) =>
        TryFind(id, out var found) ? found : throw new KeyNotFoundException($"找不到UI引用[{id}]，可能是页面从来没打开过，导致没有注册，或者是ID写错了。请检查。");
}
