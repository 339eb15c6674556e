namespace Miner;

public static class MinerDataConstant
{
    /// <summary>How many random items the mine's market sells.</summary>
    public const int MARKET_ITEM_MAX_RANDOM_ITEM = 4;
}
