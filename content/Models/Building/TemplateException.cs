namespace Festival.Content.Models;

/// <summary>A mistake in a template, with the place where it was made.</summary>
internal sealed class TemplateException(string file, int line, string message) : Exception(message)
{
    public string File { get; } = file;
    public int Line { get; } = line;
}
