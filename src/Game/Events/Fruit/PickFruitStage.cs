namespace EventFruit;

/// <summary>Whether a fruit can be opened now.</summary>
public enum PickFruitStage
{
    CanPick = 0,

    /// <summary>All fruit that can be opened today were opened.</summary>
    PickAll = 1,

    NotEnoughSummon = 2,
}
