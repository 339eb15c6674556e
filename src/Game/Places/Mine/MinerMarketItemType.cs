namespace Miner;

/// <summary>Whether the market always has something, or only when chance brings it.</summary>
public enum MinerMarketItemType
{
    stable = 0,
    random = 1,
}
