namespace Ring;

/// <summary>The player's saved rings, and which of them is equipped.</summary>
public sealed class PlayerRingCollection : BasePlayerComponent
{
    public Dictionary<long, PlayerRing> RingOwned { get; } = [];

    /// <summary>The ids of the rings that the player has looked at. The others have a red dot.</summary>
    public List<long> RingSeen { get; } = [];

    public long RingEquipped { get; set; } = RingConstant.EQUIP_NONE;

    protected override void Describe(SavedFields fields)
    {
        fields.Items("ring_owned", RingOwned, static ring => ring.Id);
        fields.Values("ring_seen", RingSeen);
        RingEquipped = fields.Value("ring_equipped", RingEquipped);
    }
}
