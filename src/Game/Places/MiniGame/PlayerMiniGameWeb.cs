namespace MiniGame;

/// <summary>The saved state of a cell: its reward, and whether it is open.</summary>
public sealed class PlayerMiniGameWeb : ISaved
{
    // A cell counts as open and its reward as collected where a save lacks that, so that nothing is given twice.
    public PlayerMiniGameWeb() => HasReward = IsClaimedReward = IsOpened = true;

    public PlayerMiniGameWeb(Array2DIndex index) => (Row, Column) = (index.Row, index.Col);

    public int Row { get; private set; }

    public int Column { get; private set; }

    public Array2DIndex Index => new(Row, Column);

    public bool HasReward { get; private set; }

    public bool IsClaimedReward { get; set; }

    public bool IsOpened { get; set; }

    /// <summary>The hidden reward. One without a valid id stands for none.</summary>
    public ResourceItem Reward { get; private set; } = new(ResourceType.money, (int)MoneyType.none, BigNumber.Zero);

    /// <summary>Whether a reward is hidden here that wasn't collected yet.</summary>
    public bool HasUncollectedReward => HasReward && !IsClaimedReward;

    public void Hide(ResourceItem reward) => (HasReward, Reward) = (true, reward);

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
