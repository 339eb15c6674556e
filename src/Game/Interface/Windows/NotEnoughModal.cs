using Ads;

namespace UI;

/// <summary>
/// A window that opens when something has run out. As soon as the player has more of it, from wherever, the window
/// calls its opener's action and closes.
/// </summary>
public abstract class NotEnoughModal : Modal
{
    /// <summary>What has run out.</summary>
    protected abstract IReadOnlyList<MoneyType> MissingCurrencies { get; }

    private BigNumber Balance => MissingCurrencies.Aggregate(
        BigNumber.Zero, static (sum, money) => sum + PlayerService.MoneyService.GetMoney(money));

    protected override void Created()
    {
        var before = Balance;
        WorldMessenger.Sub<MoneyType>(changed =>
        {
            if (MissingCurrencies.Contains(changed) && Balance > before)
            {
                (Args is [Action callback] ? callback : null)?.Invoke();
                UIService.CloseModal(this);
            }
        }).AddTo(this);
    }

    /// <summary>Creates an offer of more for watching an ad.</summary>
    /// <param name="money">What has run out.</param>
    /// <param name="amount">What an ad gives.</param>
    /// <param name="ads">The ads of this offer, of which there is a limited number.</param>
    /// <param name="watch">Shows an ad, and gives the reward for it.</param>
    protected OfferRow OfferAd(MoneyType money, int amount, AdOffer ads, Action<Action<bool>> watch)
    {
        var button = new BaseButtonUI(ButtonStyle.Green) { Clicked = () => watch(static _ => { }) };
        Load();
        WorldMessenger.Sub<NewDayMessage>(Load).AddTo(this);
        return new OfferRow(
            AdsService.ButtonIcon, Text(LocalizeConstant.WATCH_AN_AD),
            $"+{amount} {LocalizeService.GetLocalizeResourceName(ResourceType.money, (int)money)}", button);

        void Load()
        {
            button.Text = Text(ads.CanWatch ? LocalizeConstant.WATCH : LocalizeConstant.SOLD_OUT);
            button.SetSprite(ads.CanWatch);
        }
    }
}
