namespace Miner;

/// <summary>Supplies of the mine.</summary>
public enum ItemConsumableType
{
    dynamite = 10,
    space_stone = 11,
    miracle_dust = 12,
    mystic_orb = 13,
}
