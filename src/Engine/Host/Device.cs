namespace Engine;

/// <summary>
/// The functions of the machine that a game uses. This base class is for games without a window: it only stores the
/// clipboard's text and the last link.
/// </summary>
public class Device
{
    /// <summary>The charge of the battery from 0 to 1, or null if there is none or it is not known.</summary>
    public virtual float? BatteryLevel => null;

    public virtual string Clipboard { get; set; } = "";

    /// <summary>The address of the last page that was opened.</summary>
    public string? OpenedLink { get; private set; }

    /// <summary>Opens a page in the system's browser.</summary>
    public virtual void OpenLink(string address) => OpenedLink = address;

    /// <summary>Brings the window to the front.</summary>
    public virtual void ComeToFront()
    {
    }

    /// <summary>Notifies a player who is using another program, without taking the focus from it.</summary>
    /// <param name="text">A short text for the title of the window.</param>
    public virtual void RequestAttention(string text)
    {
    }

    /// <summary>Returns unused memory to the system. Takes longer than a frame: call it while nothing moves.</summary>
    public virtual void GiveBackMemory()
    {
    }
}
