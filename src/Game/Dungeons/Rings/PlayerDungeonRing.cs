using Effect;
using Ring;

namespace Gameplay.Dungeon;

/// <summary>The saved state of a run through the ring dungeon.</summary>
public sealed class PlayerDungeonRing : ISaved
{
    /// <summary>The selected level with the bonus of the membership, but without that of supporting heroes.</summary>
    public int CurrentLevel { get; set; }

    /// <summary>The selected level, on which enemies and cards depend. Winning the run unlocks the next one.</summary>
    public int EntryLevel { get; set; }

    /// <summary>The number of the floor that the player is on, from 1.</summary>
    public int CurrentFloor { get; set; }

    /// <summary>Whether each floor is won without a fight.</summary>
    public bool IsSweep { get; set; }

    /// <summary>The number of times that the player got new cards on this floor.</summary>
    public int WatchAdRefreshNumber { get; set; }

    /// <summary>The card of the current fight, or null while the player selects one.</summary>
    public RingDungeonCardData? SelectingRingDungeonCard { get; set; }

    /// <summary>The ring that the player gets at the end of the run.</summary>
    public PlayerRing RingCreating { get; set; } = new();

    /// <summary>The effects that the hero has until the end of the run.</summary>
    public List<EffectDataSave> RingTempBuff { get; } = [];

    /// <summary>The cards to choose from.</summary>
    public List<RingDungeonCardData> RingDungeonCards { get; } = [];

    /// <summary>The offered and the selected cards of each floor, for reports.</summary>
    public List<RingTrackingData> RingTracking { get; } = [];

    public bool IsFighting => SelectingRingDungeonCard is not null;

    public void Describe(SavedFields fields)
    {
        CurrentLevel = fields.Value("current_level", CurrentLevel);
        EntryLevel = fields.Value("entry_level", EntryLevel);
        CurrentFloor = fields.Value("current_floor", CurrentFloor);
        IsSweep = fields.Value("is_sweep", IsSweep);
        WatchAdRefreshNumber = fields.Value("watch_ad_refresh_number", WatchAdRefreshNumber);
        SelectingRingDungeonCard = fields.Item("dungeon_ring_selecting_card", SelectingRingDungeonCard);
        RingCreating = fields.Item("ring_creating", RingCreating);
        fields.Items("dungeon_ring_temp_buff", RingTempBuff);
        fields.Items("dungeon_ring_card_list", RingDungeonCards);
        fields.Items("card_tracking", RingTracking);
    }
}
