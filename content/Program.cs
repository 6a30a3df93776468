using Festival.Content;
using Festival.Content.Sound;

if (args.Length != 2)
{
    Console.Error.WriteLine("Usage: Festival.Content SOURCE_FOLDER OUTPUT_FOLDER");
    return 2;
}
return new ContentBuild(args[0], args[1]).Run(
[
    new TablesStep(),
    new SoundStep(),
]) ? 0 : 1;
