namespace Miner;

/// <summary>Whether the market always has an item, or only if it is picked at random.</summary>
public enum MinerMarketItemType
{
    stable = 0,
    random = 1,
}
