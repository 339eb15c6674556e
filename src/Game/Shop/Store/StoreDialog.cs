using Platform;

namespace IAP;

/// <summary>Lets this machine's store ask its question above the game.</summary>
internal sealed class StoreDialog : IStoreDialog
{
    public Task<bool> Confirm(StoreProduct product, StorePurse? purse) => purse is null
        ? OutsideSheet<bool>.Ask(ActivityType.store_confirm, product)
        : OutsideSheet<bool>.Ask(ActivityType.store_confirm, product, purse);

    public Task<int> AskStars() => OutsideSheet<int>.Ask(ActivityType.store_review);
}
