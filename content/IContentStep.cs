namespace Festival.Content;

/// <summary>Builds one kind of content. Steps run side by side, so none reads what another writes.</summary>
public interface IContentStep
{
    /// <summary>Folders and files that the step reads, as seen from the content folder. While they and the builder stay the same, it is not run again.</summary>
    IReadOnlyList<string> Sources { get; }

    /// <summary>It takes most of the memory that a small machine has, so it runs after all others.</summary>
    bool RunsAlone => false;

    void Run(ContentBuild build);

    /// <summary>Once all steps have written: for mistakes that only the whole content shows.</summary>
    void CheckWhole(ContentBuild build) { }
}
