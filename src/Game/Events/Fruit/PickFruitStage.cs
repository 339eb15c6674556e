namespace EventFruit;

/// <summary>Whether a fruit can be opened now.</summary>
public enum PickFruitStage
{
    CanPick = 0,

    /// <summary>The player has opened as many fruit as one day allows.</summary>
    PickAll = 1,

    NotEnoughSummon = 2,
}
