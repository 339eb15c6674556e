using UnlockFeature;
using UnlockFeature.Message;

namespace FirstPurchase;

/// <summary>Says when the hero for the first purchase comes by.</summary>
public sealed class FirstPurchaseService
{
    // Seconds that the player has to see what they bought before the hero appears.
    private const double Moment = 1.5;

    public FirstPurchaseService() => WorldMessenger.Sub<UnlockNewFeatureMessage>(Introduce);

    /// <summary>
    /// The player has bought something for the first time: once that was looked at, the hero comes, wherever the player is.
    /// </summary>
    public void RegisterEvent() => Game.Current.Scene.Root.After(
        Moment,
        () => Openings.Add(new Opening(OpeningTurn.prompt, ActivityType.activity_first_purchase, CheckShowActivity)
        {
            ComesAnywhere = true,
        }),
        realTime: true);

    /// <summary>Lets the hero come, if one waits.</summary>
    public Task CheckShowActivity() =>
        PlayerService.ShopService.CanClaimFirstPurchase() ? Show() : Task.CompletedTask;

    private static Task Show() => UIService.OpenActivityAsync(ActivityType.activity_first_purchase, playAnimation: false);

    /// <summary>Lets the hero introduce themselves as soon as there is an offer.</summary>
    private static void Introduce(UnlockNewFeatureMessage news)
    {
        if (news.FeatureTypes.Contains(FeatureType.first_purchase))
        {
            Openings.Add(new Opening(OpeningTurn.prompt, ActivityType.activity_first_purchase, static () =>
                PlayerService.ShopService.IsClaimedFirstPurchase() ? Task.CompletedTask : Show()));
        }
    }
}
