namespace Miner;

/// <summary>Whether the market always has an item, or only if it is drawn at random.</summary>
public enum MinerMarketItemType
{
    stable = 0,
    random = 1,
}
