namespace Festival.Engine;

/// <summary>Shows one of several choices, and all of them when tapped.</summary>
[TemplateElement("dropdown", "layout=row")]
public sealed class Dropdown : Button
{
    private readonly List<string> _options = [];

    /// <summary>The player chose another option.</summary>
    public event Action<int>? Changed;

    public IReadOnlyList<string> Options => _options;
    public int Selected { get; private set; }

    public void SetOptions(IEnumerable<string> options)
    {
        _options.Clear();
        _options.AddRange(options);
        Select(0);
    }

    /// <summary>Shows a choice without reporting it.</summary>
    public void Select(int index) => Selected = index;

    internal void Choose(int index)
    {
        if (index == Selected)
            return;
        Select(index);
        Changed?.Invoke(index);
    }
}
