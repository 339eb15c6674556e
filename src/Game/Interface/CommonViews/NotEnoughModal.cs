using Ads;

namespace UI;

/// <summary>
/// A modal that opens when a currency has run out. As soon as the player has more of it, from any source, the modal
/// calls its opener's action and closes.
/// </summary>
public abstract class NotEnoughModal : Modal
{
    /// <summary>The currencies that have run out.</summary>
    protected abstract IReadOnlyList<MoneyType> MissingCurrencies { get; }

    private BigNumber Balance => MissingCurrencies.Aggregate(
        BigNumber.Zero, static (sum, money) => sum + PlayerService.MoneyService.GetMoney(money));

    protected override void Created()
    {
        var balanceBefore = Balance;
        WorldMessenger.Sub<MoneyType>(changed =>
        {
            if (MissingCurrencies.Contains(changed) && Balance > balanceBefore)
            {
                (Args is [Action callback] ? callback : null)?.Invoke();
                UIService.CloseModal(this);
            }
        }).AddTo(this);
    }

    /// <summary>Creates an offer that gives more of a currency for watching an ad.</summary>
    /// <param name="money">The currency that has run out.</param>
    /// <param name="amount">How much of it an ad gives.</param>
    /// <param name="ads">Counts the ads of this offer, whose number is limited.</param>
    /// <param name="watch">Shows an ad, and gives the reward for it.</param>
    protected OfferRow MakeAdOffer(MoneyType money, int amount, AdOffer ads, Action<Action<bool>> watch)
    {
        var button = new BaseButtonUI(ButtonStyle.Green) { Clicked = () => watch(static _ => { }) };
        UpdateButton();
        WorldMessenger.Sub<NewDayMessage>(UpdateButton).AddTo(this);
        return new OfferRow(
            AdsService.ButtonIcon, Text(LocalizeConstant.WATCH_AN_AD),
            $"+{amount} {LocalizeService.GetLocalizeResourceName(ResourceType.money, (int)money)}", button);

        void UpdateButton()
        {
            button.Text = Text(ads.CanWatch ? LocalizeConstant.WATCH : LocalizeConstant.SOLD_OUT);
            button.SetSprite(ads.CanWatch);
        }
    }
}
