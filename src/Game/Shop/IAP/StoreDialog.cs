using Platform;

namespace IAP;

/// <summary>Opens the dialogs of the simulated store above the game.</summary>
internal sealed class StoreDialog : IStoreDialog
{
    public Task<bool> Confirm(StoreProduct product, StorePurse? purse) => purse is null
        ? SystemDialog<bool>.Ask(ActivityType.store_confirm, product)
        : SystemDialog<bool>.Ask(ActivityType.store_confirm, product, purse);

    public Task<int> AskStars() => SystemDialog<int>.Ask(ActivityType.store_review);
}
