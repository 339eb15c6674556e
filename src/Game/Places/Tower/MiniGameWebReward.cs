namespace MiniGame;

/// <summary>What may lie under a cloud, with its weight.</summary>
public sealed record MiniGameWebReward(float Rate, ResourceItem Reward)
{
    public static MiniGameWebReward Read(TableRow row)
    {
        row.Key("id");
        return new MiniGameWebReward(row["rate"].Float, ResourceItem.Read(row["reward"]));
    }
}
