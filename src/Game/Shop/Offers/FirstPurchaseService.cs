using UnlockFeature;
using UnlockFeature.Message;

namespace FirstPurchase;

/// <summary>Decides when the offer of a hero for the first purchase opens.</summary>
public sealed class FirstPurchaseService
{
    // Seconds that the player has to see what they bought before the hero appears.
    private const double HeroOfferDelay = 1.5;

    public FirstPurchaseService() => WorldMessenger.Sub<UnlockNewFeatureMessage>(OnUnlockNewFeature);

    /// <summary>
    /// Call this after the first purchase. The view where the player claims the hero opens a moment later, also above a
    /// sheet.
    /// </summary>
    public void RegisterEvent() => Game.Current.Scene.Root.After(
        HeroOfferDelay,
        () => PopupQueue.Add(new QueuedPopup(PopupPriority.prompt, ActivityType.activity_first_purchase, CheckShowActivity)
        {
            OpensAnywhere = true,
        }),
        realTime: true);

    /// <summary>Opens the view that gives the hero for the first purchase, if the player can claim it.</summary>
    public Task CheckShowActivity() =>
        PlayerService.ShopService.CanClaimFirstPurchase() ? ShowOffer() : Task.CompletedTask;

    private static Task ShowOffer() => UIService.OpenActivityAsync(ActivityType.activity_first_purchase, playAnimation: false);

    /// <summary>Opens the offer when its feature is unlocked.</summary>
    private static void OnUnlockNewFeature(UnlockNewFeatureMessage message)
    {
        if (message.FeatureTypes.Contains(FeatureType.first_purchase))
        {
            PopupQueue.Add(new QueuedPopup(PopupPriority.prompt, ActivityType.activity_first_purchase, static () =>
                PlayerService.ShopService.IsClaimedFirstPurchase() ? Task.CompletedTask : ShowOffer()));
        }
    }
}
