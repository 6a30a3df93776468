namespace Festival.Engine;

/// <summary>A mistake in a template.</summary>
/// <param name="IsWithoutGame">Names something of the game, whose classes a gallery of pages does without.</param>
public readonly record struct TemplateError(string File, int Line, string Message, bool IsWithoutGame = false)
{
    public override string ToString() => $"{File}({Line}): {Message}";
}
