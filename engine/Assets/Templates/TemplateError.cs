namespace Festival.Engine;

/// <summary>A mistake in a template.</summary>
/// <param name="IsPending">Only names a class that nobody has written yet.</param>
public readonly record struct TemplateError(string File, int Line, string Message, bool IsPending = false)
{
    public override string ToString() => $"{File}({Line}): {Message}";
}
