namespace Platform;

/// <summary>Where this machine's store asks the player whether they mean it.</summary>
public interface IStoreDialog
{
    /// <summary>Ends when the player has answered, with whether they buy.</summary>
    Task<bool> Confirm(StoreProduct product);
}
