using Ads;

namespace UI;

/// <summary>A window that opens when something has run out. Whoever opened it hears when there may be some.</summary>
public abstract class LackModal : Modal
{
    protected void Tell() => (Args is [Action callback] ? callback : null)?.Invoke();

    /// <summary>The way out that costs an ad.</summary>
    /// <param name="money">What has run out.</param>
    /// <param name="amount">What an ad gives.</param>
    /// <param name="canWatch">Whether there is an ad left.</param>
    /// <param name="watch">Shows it, and tells whether it was watched.</param>
    protected OfferRow OfferAd(MoneyType money, int amount, bool canWatch, Action<Action<bool>> watch) => new(
        AdsService.Sign, Text(LocalizeConstant.WATCH_AN_AD),
        $"+{amount} {LocalizeService.GetLocalizeResourceName(ResourceType.money, (int)money)}",
        new BaseButtonUI(ButtonLook.Green, Text(canWatch ? LocalizeConstant.WATCH : LocalizeConstant.SOLD_OUT))
        {
            Interactable = canWatch,
            Clicked = () => watch(isWatched =>
            {
                if (isWatched)
                {
                    Tell();
                    UIService.CloseModal(this);
                }
            }),
        });
}
