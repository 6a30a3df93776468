namespace Festival.Engine;

/// <summary>Lets <see cref="Assets"/> find models, maps and movements by their names.</summary>
public static class ModelSources
{
    public static void Register()
    {
        string content = Session.Current.Options.ContentFolder;
        Assets.AddSource(new FileSource<Model>(content, "models", ".model", ModelFile.Read));
        Assets.AddSource(new FileSource<CrowdModel>(content, "models", ".crowd", CrowdModel.Read));
        Assets.AddSource(new FileSource<SceneArt>(content, "world", ".scene", ModelFile.ReadScene));
        Assets.AddSource(new ClipSource(content));
    }
}
