namespace Gameplay.Dungeon;

/// <summary>The cards offered on a floor of the ring dungeon, and which one the player took.</summary>
public sealed class RingTrackingData : ISaved
{
    public int Wave { get; set; }

    public List<int> Options { get; init; } = [];

    public int SelectedOption { get; set; }

    public void Describe(SavedFields fields)
    {
        Wave = fields.Value("wave", Wave);
        fields.Values("options", Options);
        SelectedOption = fields.Value("selected_option", SelectedOption);
    }
}
