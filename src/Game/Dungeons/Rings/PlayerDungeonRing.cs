using Effect;
using Ring;

namespace Gameplay.Dungeon;

/// <summary>A run through the ring dungeon, as far as it has come.</summary>
public sealed class PlayerDungeonRing : ISaved
{
    /// <summary>Where its ring begins: the level that was chosen, and what members have on top.</summary>
    public int CurrentLevel { get; set; }

    /// <summary>The level that was chosen. Its foes and cards follow from it, and the next one opens when it is beaten.</summary>
    public int EntryLevel { get; set; }

    /// <summary>The floor that the player is on, from 1 on.</summary>
    public int CurrentFloor { get; set; }

    /// <summary>Whether each floor is won without a fight.</summary>
    public bool IsSweep { get; set; }

    /// <summary>How often there were other cards on this floor.</summary>
    public int WatchAdRefreshNumber { get; set; }

    /// <summary>The card that was taken and is fought for; none while there is one to choose.</summary>
    public RingDungeonCardData? SelectingRingDungeonCard { get; set; }

    /// <summary>The ring on the anvil.</summary>
    public PlayerRing RingCreating { get; set; } = new();

    /// <summary>What makes the hero stronger until it is over.</summary>
    public List<EffectDataSave> RingTempBuff { get; } = [];

    /// <summary>The cards to choose from.</summary>
    public List<RingDungeonCardData> RingDungeonCards { get; } = [];

    /// <summary>What was chosen on each floor, for reports.</summary>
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
