using Ads;

namespace UI;

/// <summary>
/// A window that opens when something has run out. It goes as soon as there is more of that, wherever it comes from, and whoever
/// opened it hears of it.
/// </summary>
public abstract class LackModal : Modal
{
    /// <summary>What has run out.</summary>
    protected abstract IReadOnlyList<MoneyType> Lacking { get; }

    private BigNumber Balance => Lacking.Aggregate(
        BigNumber.Zero, static (sum, money) => sum + PlayerService.MoneyService.GetMoney(money));

    protected override void Created()
    {
        var before = Balance;
        WorldMessenger.Sub<MoneyType>(changed =>
        {
            if (Lacking.Contains(changed) && Balance > before)
            {
                (Args is [Action callback] ? callback : null)?.Invoke();
                UIService.CloseModal(this);
            }
        }).AddTo(this);
    }

    /// <summary>The way out that costs an ad.</summary>
    /// <param name="money">What has run out.</param>
    /// <param name="amount">What an ad gives.</param>
    /// <param name="ads">How many there are.</param>
    /// <param name="watch">Shows one, and gives what it is worth.</param>
    protected OfferRow OfferAd(MoneyType money, int amount, AdOffer ads, Action<Action<bool>> watch)
    {
        var button = new BaseButtonUI(ButtonLook.Green) { Clicked = () => watch(static _ => { }) };
        Load();
        WorldMessenger.Sub<NewDayMessage>(Load).AddTo(this);
        return new OfferRow(
            AdsService.Sign, Text(LocalizeConstant.WATCH_AN_AD),
            $"+{amount} {LocalizeService.GetLocalizeResourceName(ResourceType.money, (int)money)}", button);

        void Load()
        {
            button.Text = Text(ads.CanWatch ? LocalizeConstant.WATCH : LocalizeConstant.SOLD_OUT);
            button.SetSprite(ads.CanWatch);
        }
    }
}
