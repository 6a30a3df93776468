using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using Festival.Game;

namespace Festival.Content;

/// <summary>What the game's own code can write, for the debug console: its labels and log texts are in no text file.</summary>
internal static class ProgramTexts
{
    public static SortedSet<int> Characters()
    {
        var characters = Alphabet.For("console");
        using var program = new PEReader(File.OpenRead(typeof(GameProgram).Assembly.Location));
        var metadata = program.GetMetadataReader();
        for (var text = metadata.GetNextHandle(MetadataTokens.UserStringHandle(0)); !text.IsNil; text = metadata.GetNextHandle(text))
            foreach (var character in metadata.GetUserString(text).EnumerateRunes())
                characters.Add(character.Value);
        return characters;
    }
}
