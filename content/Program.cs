using Festival.Content;
using Festival.Content.Sound;
using Festival.Content.Configs;
using Festival.Content.Models;

if (args.Length != 2)
{
    Console.Error.WriteLine("Usage: Festival.Content SOURCE_FOLDER OUTPUT_FOLDER");
    return 2;
}
return new ContentBuild(args[0], args[1]).Run(
[
    new ModelStep(),
    new FontStep(),
    new IconStep(),
    new NoticesStep(),
    new ConfigStep(),
    new ShaderStep(),
    new TablesStep(),
    new TextsStep(),
    new SoundStep(),
    new ThemeStep(),
    new TemplateStep(),
]) ? 0 : 1;
