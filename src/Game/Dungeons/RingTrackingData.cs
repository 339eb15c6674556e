namespace Gameplay.Dungeon;

/// <summary>The cards offered on a floor of the ring dungeon, and which one the player took.</summary>
public sealed class RingTrackingData
{
    public int Wave { get; set; }

    public List<int> Options { get; init; } = [];

    public int SelectedOption { get; set; }
}
