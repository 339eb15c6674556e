namespace MiniGame;

/// <summary>A reward that may be hidden under a web, and the weight with which it is picked at random.</summary>
public sealed record MiniGameWebReward(float Rate, ResourceItem Reward)
{
    public static MiniGameWebReward Read(TableRow row)
    {
        row.Key("id");
        return new MiniGameWebReward(row["rate"].Float, ResourceItem.Read(row["reward"]));
    }
}
