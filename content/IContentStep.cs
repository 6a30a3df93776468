namespace Festival.Content;

/// <summary>Builds one kind of content. Steps run side by side, so none reads what another writes.</summary>
public interface IContentStep
{
    /// <summary>Folders and files that the step reads, as seen from the content folder. While they and the builder stay the same, it is not run again.</summary>
    IReadOnlyList<string> Sources { get; }

    void Run(ContentBuild build);

    /// <summary>Once all steps have written: for mistakes that only the whole content shows.</summary>
    void CheckWhole(ContentBuild build) { }
}
