namespace Engine;

/// <summary>What a game may ask of the machine it runs on. This one has no machine and only remembers.</summary>
public class Device
{
    /// <summary>The charge of the battery from 0 to 1, or none where there is none or it is not known.</summary>
    public virtual float? Battery => null;

    public virtual string Clipboard { get; set; } = "";

    /// <summary>The last page that was opened.</summary>
    public string? OpenedLink { get; private set; }

    /// <summary>Opens a page in the system's browser.</summary>
    public virtual void OpenLink(string address) => OpenedLink = address;

    /// <summary>Shows the window before all others.</summary>
    public virtual void ComeToFront()
    {
    }

    /// <summary>Tells a player who is busy elsewhere, without getting in the way.</summary>
    /// <param name="news">A few words.</param>
    public virtual void CallPlayer(string news)
    {
    }

    /// <summary>Lets others have the memory that is free. That takes longer than a frame has: for when nothing moves.</summary>
    public virtual void GiveBackMemory()
    {
    }
}
