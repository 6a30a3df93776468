namespace Festival.Engine;

/// <summary>Takes the names that its template knows, to make more of them.</summary>
internal interface ITemplateScoped
{
    TemplateScope? Scope { set; }
}
