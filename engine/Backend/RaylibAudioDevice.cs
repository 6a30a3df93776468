using System.Runtime.InteropServices;
using Raylib_cs;

namespace Festival.Engine;

/// <summary>The sound device that the system prefers.</summary>
public sealed unsafe class RaylibAudioDevice : IAudioDevice
{
    private const double StoppedAfterSeconds = 1;

    // The device keeps only the pointer: the delegate has to live as long.
    private readonly DeviceCallback _callback;
    private AudioFill? _fill;
    private AudioStream _stream;
    private bool _isOpen;
    private long _lastAsked;

    public RaylibAudioDevice() => _callback = OnSamplesWanted;

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate void DeviceCallback(void* buffer, uint pairs);

    public bool IsRunning => _isOpen && SinceAsked < StoppedAfterSeconds;

    private double SinceAsked => System.Diagnostics.Stopwatch.GetElapsedTime(Interlocked.Read(ref _lastAsked)).TotalSeconds;

    public bool TryStart(AudioFill fill)
    {
        Dispose();
        QuietSoundLibrary.Hush();
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (!Raylib.IsAudioDeviceReady())
            return false;
        _fill = fill;
        _lastAsked = System.Diagnostics.Stopwatch.GetTimestamp();
        _stream = Raylib.LoadAudioStream(AudioClip.Rate, 32, Qoa.Channels);
        Raylib.SetAudioStreamCallback(_stream, (delegate* unmanaged[Cdecl]<void*, uint, void>)Marshal.GetFunctionPointerForDelegate(_callback));
        Raylib.PlayAudioStream(_stream);
        return _isOpen = true;
    }

    public void Dispose()
    {
        if (!_isOpen)
            return;
        _isOpen = false;
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
    }

    private void OnSamplesWanted(void* buffer, uint pairs)
    {
        Interlocked.Exchange(ref _lastAsked, System.Diagnostics.Stopwatch.GetTimestamp());
        _fill!(new Span<float>(buffer, (int)pairs * Qoa.Channels));
    }
}
