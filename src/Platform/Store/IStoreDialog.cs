namespace Platform;

/// <summary>Shows the questions of the simulated store to the player.</summary>
public interface IStoreDialog
{
    /// <summary>Asks whether the player wants to buy a product, and returns the answer.</summary>
    /// <param name="product">The product.</param>
    /// <param name="purse">The player's money in the store, or null if it is unlimited.</param>
    Task<bool> Confirm(StoreProduct product, StorePurse? purse);

    /// <summary>Asks for a rating. Returns the number of stars, or 0 if the player cancels.</summary>
    Task<int> AskStars();
}
