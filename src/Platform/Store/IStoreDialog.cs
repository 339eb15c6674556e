namespace Platform;

/// <summary>Where this machine's store asks the player whether they mean it.</summary>
public interface IStoreDialog
{
    /// <summary>Ends when the player has answered, with whether they buy.</summary>
    /// <param name="product">What they want.</param>
    /// <param name="purse">What they can pay it from, or null if that has no end.</param>
    Task<bool> Confirm(StoreProduct product, StorePurse? purse);

    /// <summary>Ends when the player has answered, with how many stars they give; 0 for those who leave.</summary>
    Task<int> AskStars();
}
