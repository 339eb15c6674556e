namespace MiniGame;

/// <summary>
/// A web: it covers a cell of the mini game, and may hide a reward, until the player opens it. Shown as a cloud.
/// </summary>
public sealed class PlayerMiniGameWeb : ISaved
{
    // If a save lacks these fields, the web counts as open and its reward as collected, so that none is given twice.
    public PlayerMiniGameWeb() => HasReward = IsClaimedReward = IsOpened = true;

    public PlayerMiniGameWeb(Array2DIndex index) => (Row, Column) = (index.Row, index.Col);

    public int Row { get; private set; }

    public int Column { get; private set; }

    public Array2DIndex Index => new(Row, Column);

    public bool HasReward { get; private set; }

    public bool IsClaimedReward { get; set; }

    public bool IsOpened { get; set; }

    /// <summary>The hidden reward. A reward without a valid id stands for none.</summary>
    public ResourceItem Reward { get; private set; } = new(ResourceType.money, (int)MoneyType.none, BigNumber.Zero);

    /// <summary>Whether a reward is hidden here that wasn't collected yet.</summary>
    public bool HasUncollectedReward => HasReward && !IsClaimedReward;

    public void HideReward(ResourceItem reward) => (HasReward, Reward) = (true, reward);

    public void Describe(SavedFields fields)
    {
        Row = fields.Value("row", Row);
        Column = fields.Value("column", Column);
        HasReward = fields.Value("has_reward", HasReward);
        IsClaimedReward = fields.Value("is_claimed_reward", IsClaimedReward);
        IsOpened = fields.Value("is_opened", IsOpened);
        Reward = fields.Value("reward", Reward);
    }
}
