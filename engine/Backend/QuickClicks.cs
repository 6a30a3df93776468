using System.Runtime.InteropServices;

namespace Festival.Engine;

/// <summary>
/// The window library looks at the mouse once a frame: a click that begins and ends in between is lost, which slow frames and quick touch pads make common.
/// Under X11 the raw events tell of it. Elsewhere, and where the libraries are missing, this finds nothing.
/// </summary>
internal sealed unsafe class QuickClicks : IDisposable
{
    private const int AllMasterDevices = 1, RawButtonPress = 15, RawButtonRelease = 16, GenericEvent = 35, EventBytes = 192;

    private readonly int[] _presses = new int[4];
    private readonly int[] _releases = new int[4];
    private nint _display;

    public QuickClicks()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _display = XOpenDisplay(0);
            if (_display != 0)
                Listen();
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            _display = 0;
        }
    }

    /// <summary>Call before the window library reads its events: what is found here has reached it too.</summary>
    public void Read()
    {
        Array.Clear(_presses);
        Array.Clear(_releases);
        if (_display == 0)
            return;
        byte* space = stackalloc byte[EventBytes];
        while (XPending(_display) > 0)
        {
            XNextEvent(_display, space);
            var cookie = (Cookie*)space;
            if (cookie->Type != GenericEvent || XGetEventData(_display, cookie) == 0)
                continue;
            int button = cookie->Data->Button;
            if (button < _presses.Length)
                (cookie->Kind == RawButtonPress ? _presses : _releases)[button]++;
            XFreeEventData(_display, cookie);
        }
    }

    /// <summary>Whether the button went down and up since the read before.</summary>
    public bool WasClicked(PointerButton button)
    {
        int number = button switch { PointerButton.Primary => 1, PointerButton.Middle => 2, _ => 3 };
        return _presses[number] > 0 && _releases[number] > 0;
    }

    public void Dispose()
    {
        if (_display != 0)
            XCloseDisplay(_display);
        _display = 0;
    }

    private void Listen()
    {
        byte* bits = stackalloc byte[4] { 0, 0, 0, 0 };
        foreach (int kind in (ReadOnlySpan<int>)[RawButtonPress, RawButtonRelease])
            bits[kind >> 3] |= (byte)(1 << (kind & 7));
        var mask = new EventMask { Device = AllMasterDevices, Length = 4, Bits = bits };
        XISelectEvents(_display, XDefaultRootWindow(_display), &mask, 1);
        XFlush(_display);
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct EventMask
    {
        public int Device;
        public int Length;
        public byte* Bits;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct Cookie
    {
        public int Type;
        public nint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int Kind;
        public uint Number;
        public RawEvent* Data;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct RawEvent
    {
        public int Type;
        public nint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int Kind;
        public nint Time;
        public int Device;
        public int Source;
        public int Button;
    }

    [DllImport("libX11.so.6")] private static extern nint XOpenDisplay(nint name);
    [DllImport("libX11.so.6")] private static extern nint XDefaultRootWindow(nint display);
    [DllImport("libX11.so.6")] private static extern int XPending(nint display);
    [DllImport("libX11.so.6")] private static extern int XNextEvent(nint display, byte* space);
    [DllImport("libX11.so.6")] private static extern int XGetEventData(nint display, Cookie* cookie);
    [DllImport("libX11.so.6")] private static extern void XFreeEventData(nint display, Cookie* cookie);
    [DllImport("libX11.so.6")] private static extern int XFlush(nint display);
    [DllImport("libX11.so.6")] private static extern int XCloseDisplay(nint display);
    [DllImport("libXi.so.6")] private static extern int XISelectEvents(nint display, nint window, EventMask* masks, int count);
}
