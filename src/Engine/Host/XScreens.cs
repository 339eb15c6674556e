using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Tells SDL under X11 when a connected screen changes its size or position.</summary>
/// <remarks>
/// SDL listens only to events of outputs, which the server sends when a screen is connected or disconnected. A change
/// of size is an event of the CRTC, the unit that drives the output. This class can go once SDL listens to those, too.
/// </remarks>
internal static unsafe partial class XScreens
{
    private const string Library = "libXrandr.so.2";

    // Subtypes of RRNotify events: RRNotify_CrtcChange and RRNotify_OutputChange.
    private const int CrtcChanged = 0;
    private const int OutputChanged = 1;

    // The number of RRNotify events on this server.
    private static int eventType = -1;

    /// <summary>Asks the server for events of CRTCs and outputs.</summary>
    public static void Watch()
    {
        const int CrtcEvents = 1 << 1;
        const int OutputEvents = 1 << 2;
        int firstEvent, firstError;
        var display = XServer.Display;
        if (display == 0 || !NativeLibrary.TryLoad(Library, out _) || XRRQueryExtension(display, &firstEvent, &firstError) == 0)
        {
            return;
        }

        // The server ignores a new selection of events until SDL's own selection is removed.
        eventType = firstEvent + 1;
        var root = XServer.XDefaultRootWindow(display);
        XRRSelectInput(display, root, 0);
        XRRSelectInput(display, root, CrtcEvents | OutputEvents);
    }

    /// <summary>Turns an event of a CRTC into one of its output, which SDL understands.</summary>
    /// <param name="xEvent">A pointer to an XEvent of Xlib, which is changed in place.</param>
    public static void Translate(nint xEvent)
    {
        var change = (NotifyEvent*)xEvent;
        if (change->Type != eventType || change->Subtype != CrtcChanged)
        {
            return;
        }

        var (display, crtc, mode) = (change->Display, change->CrtcOrOutput, change->ModeOrCrtc);
        var resources = XRRGetScreenResourcesCurrent(display, change->Root);
        var crtcInfo = resources == 0 ? null : XRRGetCrtcInfo(display, resources, crtc);
        if (crtcInfo is not null && crtcInfo->OutputCount > 0)
        {
            change->Subtype = OutputChanged;
            (change->CrtcOrOutput, change->ModeOrCrtc, change->RotationOrMode) = (crtcInfo->Outputs[0], crtc, mode);
            (change->Rotation, change->Connection, change->SubpixelOrder) = (crtcInfo->Rotation, 0, 0);
        }

        if (crtcInfo is not null)
        {
            XRRFreeCrtcInfo(crtcInfo);
        }

        if (resources != 0)
        {
            XRRFreeScreenResources(resources);
        }
    }

    [LibraryImport(Library)]
    private static partial int XRRQueryExtension(nint display, int* firstEvent, int* firstError);

    [LibraryImport(Library)]
    private static partial void XRRSelectInput(nint display, nint root, int events);

    [LibraryImport(Library)]
    private static partial nint XRRGetScreenResourcesCurrent(nint display, nint root);

    [LibraryImport(Library)]
    private static partial void XRRFreeScreenResources(nint resources);

    [LibraryImport(Library)]
    private static partial Crtc* XRRGetCrtcInfo(nint display, nint resources, nuint crtc);

    [LibraryImport(Library)]
    private static partial void XRRFreeCrtcInfo(Crtc* crtc);

    /// <summary>
    /// XRRNotifyEvent of Xrandr. Its three values are the id and the mode of a CRTC and its rotation, or the id of an
    /// output, its CRTC and the mode.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct NotifyEvent
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public nint Root;
        public int Subtype;
        public nuint CrtcOrOutput;
        public nuint ModeOrCrtc;
        public nuint RotationOrMode;
        public ushort Rotation;
        public ushort Connection;
        public ushort SubpixelOrder;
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
        public int OutputCount;
        public nuint* Outputs;
    }
}
