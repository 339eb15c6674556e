namespace Miner;

public static class MinerDataConstant
{
    /// <summary>How many random items the market has.</summary>
    public const int MARKET_ITEM_MAX_RANDOM_ITEM = 4;
}
