namespace Miner;

/// <summary>What the mine counts by.</summary>
public static class MinerDataConstant
{
    /// <summary>So many things in the market are there by chance.</summary>
    public const int MARKET_ITEM_MAX_RANDOM_ITEM = 4;
}
