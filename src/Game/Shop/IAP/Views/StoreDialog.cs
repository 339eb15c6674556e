using Platform;
using UI;

namespace IAP;

/// <summary>Lets this machine's store ask its question above the game.</summary>
internal sealed class StoreDialog : IStoreDialog
{
    public async Task<bool> Confirm(StoreProduct product)
    {
        var answer = new TaskCompletionSource<bool>();
        await UIController.Outside.Show(ActivityType.store_confirm, args: [product, answer]);
        var isBought = await answer.Task;
        await UIController.Outside.Hide(ActivityType.store_confirm);
        return isBought;
    }
}
