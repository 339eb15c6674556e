using Platform;

namespace IAP;

/// <summary>Lets this machine's store ask its question above the game.</summary>
internal sealed class StoreDialog : IStoreDialog
{
    public Task<bool> Confirm(StoreProduct product) => OutsideSheet<bool>.Ask(ActivityType.store_confirm, product);

    public Task<int> AskStars() => OutsideSheet<int>.Ask(ActivityType.store_review);
}
