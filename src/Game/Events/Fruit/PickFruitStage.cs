namespace EventFruit;

/// <summary>Whether a fruit can be opened now.</summary>
public enum PickFruitStage
{
    CanPick = 0,

    /// <summary>All that was ripe today was opened.</summary>
    PickAll = 1,

    NotEnoughSummon = 2,
}
