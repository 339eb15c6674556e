using TimeManager;

namespace PlayerData;

/// <summary>What every saved collection of a player begins with.</summary>
public abstract class BasePlayerComponent
{
    public string PlayerId { get; set; } = "";

    /// <summary>When it was last written to the device.</summary>
    public DateTime LastSaveTime { get; set; } = TimeService.CurrentTime;
}
