using Festival.Content;

if (args.Length != 2)
{
    Console.Error.WriteLine("Usage: Festival.Content SOURCE_FOLDER OUTPUT_FOLDER");
    return 2;
}
return new ContentBuild(args[0], args[1]).Run(
[
    new Festival.Content.Models.ModelStep(),
]) ? 0 : 1;
