/*
 * Finds a sound under the content folder, a .wav before a .qoa, and keeps the opened clip for the
 * whole process, while a miss is looked for again at the next call.
 */
using System.Collections.Concurrent;

namespace Festival.Engine;

/// <summary>Finds clips by the name of their file. All games of the process share them.</summary>
public sealed class AudioClipSource(string contentFolder) : IAssetSource<AudioClip>
{
    /// <summary>
    /// The key is folder and address without the extension, so equal names in two folders stay two
    /// clips.
    /// </summary>
    private static readonly ConcurrentDictionary<string, AudioClip> Opened = new();

    public bool Has(string address) => Opened.ContainsKey(Key(address)) || Find(address) != null;

    public AudioClip? Load(string address)
    {
        if (Opened.TryGetValue(Key(address), out var clip))
            return clip;
        return Find(address) is { } path ? Opened.GetOrAdd(Key(address), _ => AudioClip.Open(address, path)) : null;
    }

    private string Key(string address) => Path.Combine(contentFolder, "sounds", address);

    private string? Find(string address) =>
        File.Exists(Key(address) + ".wav") ? Key(address) + ".wav" : File.Exists(Key(address) + ".qoa") ? Key(address) + ".qoa" : null;
}
