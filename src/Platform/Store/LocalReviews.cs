using System.Globalization;
using Engine;

namespace Platform;

/// <summary>Simulates a store's ratings: saved on this device only, but refused without internet.</summary>
internal sealed class LocalReviews(Game game, PlatformServices services) : IStoreReviews
{
    public async Task<ReviewAnswer> Ask()
    {
        if (services.StoreDialog is not { } dialog)
        {
            return ReviewAnswer.Failed;
        }

        var stars = await dialog.AskStars();
        if (stars == 0)
        {
            return ReviewAnswer.Closed;
        }

        if (!services.Network.IsReachable)
        {
            return ReviewAnswer.Failed;
        }

        game.Preferences["store_stars"] = stars.ToString(CultureInfo.InvariantCulture);
        return ReviewAnswer.Sent;
    }
}
