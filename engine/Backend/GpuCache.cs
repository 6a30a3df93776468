/*
 * Uploads a resource at an owner's first Get and returns the same one from then on. The weak table
 * finds it without keeping the owner alive. The list keeps the resource within reach, so that
 * FreeOrphans can dispose of it afterwards.
 */
using System.Runtime.CompilerServices;

namespace Festival.Engine;

/// <summary>What the graphics card holds of the game's objects. It goes when the garbage collector has taken its owner.</summary>
internal sealed class GpuCache<TOwner, TResource>(Func<TOwner, TResource> upload) where TOwner : class where TResource : class, IDisposable
{
    private readonly ConditionalWeakTable<TOwner, TResource> _known = [];
    /// <summary>
    /// Holds resources strongly, so a resource must not refer to its owner, or the owner would
    /// never be collected.
    /// </summary>
    private readonly List<(WeakReference<TOwner> Owner, TResource Resource)> _all = [];

    public bool Has(TOwner owner) => _known.TryGetValue(owner, out _);

    public TResource Get(TOwner owner)
    {
        if (_known.TryGetValue(owner, out var known))
            return known;
        var resource = upload(owner);
        _known.Add(owner, resource);
        _all.Add((new(owner), resource));
        return resource;
    }

    public void FreeOrphans()
    {
        for (int i = _all.Count - 1; i >= 0; i--)
        {
            if (_all[i].Owner.TryGetTarget(out _))
                continue;
            _all[i].Resource.Dispose();
            // The entry moved here was already checked, as the loop runs backwards.
            _all[i] = _all[^1];
            _all.RemoveAt(_all.Count - 1);
        }
    }

    public void FreeAll()
    {
        foreach (var (_, resource) in _all)
            resource.Dispose();
        _all.Clear();
        _known.Clear();
    }
}
