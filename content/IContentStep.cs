namespace Festival.Content;

/// <summary>Builds one kind of content. Steps run side by side, so none reads what another writes.</summary>
public interface IContentStep
{
    void Run(ContentBuild build);

    /// <summary>Once all steps have written: for mistakes that only the whole content shows.</summary>
    void CheckWhole(ContentBuild build) { }
}
