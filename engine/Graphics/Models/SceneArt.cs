using System.Numerics;

namespace Festival.Engine;

/// <summary>The art of a map: what never changes, and the pieces that change their look as the game goes on.</summary>
/// <param name="Fixed">Merged into cells, so that what is out of view can be skipped.</param>
public sealed record SceneArt(string Name, Model Fixed, IReadOnlyDictionary<string, ScenePiece> Pieces);

/// <summary>One thing on the map that has several looks, such as a stall and its levels.</summary>
/// <param name="Region">Pieces of one region are drawn together.</param>
/// <param name="At">Where it stands; its models have their origin there.</param>
public sealed record ScenePiece(string Name, string Region, Vector3 At, PieceLook[] Looks)
{
    /// <summary>What it shows at a level; null when that is nothing.</summary>
    public Model? Look(int level)
    {
        for (int i = Looks.Length - 1; i >= 0; i--)
            if (Looks[i].FromLevel <= level)
                return Looks[i].Model;
        return null;
    }
}

/// <param name="Model">Null: nothing is shown from this level on.</param>
public readonly record struct PieceLook(int FromLevel, Model? Model);
