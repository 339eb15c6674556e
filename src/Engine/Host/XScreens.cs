using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Tells SDL under X11 when a connected screen changes its size or position.</summary>
/// <remarks>
/// SDL listens only to events of outputs, which the server sends when a screen is connected or disconnected. A change
/// of size is an event of the CRTC, the unit that drives the output. This class can go once SDL listens to those, too.
/// </remarks>
internal static unsafe partial class XScreens
{
    private const string Extension = "libXrandr.so.2";
    private const int CrtcChanged = 0;
    private const int OutputChanged = 1;

    private static int kind = -1;

    /// <summary>Asks the server for events of CRTCs and outputs.</summary>
    public static void Watch()
    {
        const int Drivers = 1 << 1;
        const int Outputs = 1 << 2;
        int first, firstFault;
        var display = XServer.Display;
        if (display == 0 || !NativeLibrary.TryLoad(Extension, out _) || XRRQueryExtension(display, &first, &firstFault) == 0)
        {
            return;
        }

        // The server ignores a new selection of events until SDL's own selection is removed.
        kind = first + 1;
        var root = XServer.XDefaultRootWindow(display);
        XRRSelectInput(display, root, 0);
        XRRSelectInput(display, root, Drivers | Outputs);
    }

    /// <summary>Turns an event of a CRTC into one of its output, which SDL understands.</summary>
    public static void Translate(nint happened)
    {
        var change = (Change*)happened;
        if (change->Type != kind || change->Subject != CrtcChanged)
        {
            return;
        }

        var (display, crtc, mode) = (change->Display, change->First, change->Second);
        var resources = XRRGetScreenResourcesCurrent(display, change->Root);
        var found = resources == 0 ? null : XRRGetCrtcInfo(display, resources, crtc);
        if (found is not null && found->Count > 0)
        {
            change->Subject = OutputChanged;
            (change->First, change->Second, change->Third) = (found->Outputs[0], crtc, mode);
            (change->Rotation, change->Connection, change->Colors) = (found->Rotation, 0, 0);
        }

        if (found is not null)
        {
            XRRFreeCrtcInfo(found);
        }

        if (resources != 0)
        {
            XRRFreeScreenResources(resources);
        }
    }

    [LibraryImport(Extension)]
    private static partial int XRRQueryExtension(nint display, int* first, int* firstFault);

    [LibraryImport(Extension)]
    private static partial void XRRSelectInput(nint display, nint root, int changes);

    [LibraryImport(Extension)]
    private static partial nint XRRGetScreenResourcesCurrent(nint display, nint root);

    [LibraryImport(Extension)]
    private static partial void XRRFreeScreenResources(nint resources);

    [LibraryImport(Extension)]
    private static partial Crtc* XRRGetCrtcInfo(nint display, nint resources, nuint crtc);

    [LibraryImport(Extension)]
    private static partial void XRRFreeCrtcInfo(Crtc* crtc);

    /// <summary>
    /// XRRNotifyEvent of Xrandr. The values are the id and the mode of a CRTC, or the id of an output, its CRTC and the
    /// mode.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Change
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public nint Root;
        public int Subject;
        public nuint First;
        public nuint Second;
        public nuint Third;
        public ushort Rotation;
        public ushort Connection;
        public ushort Colors;
    }

    /// <summary>The beginning of XRRCrtcInfo of Xrandr: a CRTC, the unit that drives outputs.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Crtc
    {
        public nuint Time;
        public int X;
        public int Y;
        public int Width;
        public int Height;
        public nuint Mode;
        public ushort Rotation;
        public int Count;
        public nuint* Outputs;
    }
}
