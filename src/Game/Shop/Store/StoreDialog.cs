using Platform;

namespace IAP;

/// <summary>Opens the dialogs of the simulated store above the game.</summary>
internal sealed class StoreDialog : IStoreDialog
{
    public Task<bool> Confirm(StoreProduct product, StorePurse? purse) => purse is null
        ? SystemSheet<bool>.Ask(ActivityType.store_confirm, product)
        : SystemSheet<bool>.Ask(ActivityType.store_confirm, product, purse);

    public Task<int> AskStars() => SystemSheet<int>.Ask(ActivityType.store_review);
}
