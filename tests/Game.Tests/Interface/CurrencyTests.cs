using Tracking;

namespace Game.Tests.Interface;

public sealed class CurrencyTests : IDisposable
{
    private readonly TestHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void Currency_display_moves_up_and_down_to_the_new_balance()
    {
        var money = PlayerService.MoneyService;
        money.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, 12_340));
        var displays = host.Game.Interface.Add(new MainCurrencyUI());
        var (gold, gem) = (GetNumber(displays, 0), GetNumber(displays, 1));
        Assert.Equal(("0", "12340"), (gold.Text.ToString(), gem.Text.ToString()));

        money.AddMoney(MoneyType.gold, 600);
        host.RunSeconds(0.1);
        Assert.InRange(int.Parse(gold.Text), 1, 599);
        host.RunSeconds(1);
        Assert.Equal(("600", "12340"), (gold.Text.ToString(), gem.Text.ToString()));

        money.SubMoney(MoneyType.gold, new BigNumber(UnitType.normal, 550), SpendSource.none, "");
        host.RunSeconds(0.1);
        Assert.InRange(int.Parse(gold.Text), 51, 599);
        host.RunSeconds(1);
        Assert.Equal("50", gold.Text.ToString());
    }

    [Fact]
    public void Balances_are_rounded_down_and_prices_up()
    {
        PlayerService.MoneyService.SetMoney(MoneyType.gold, new BigNumber(UnitType.normal, 4.8));
        var displays = host.Game.Interface.Add(new MainCurrencyUI());
        var button = host.Game.Interface.Add(new SpentButtonUI(MoneyType.gold));
        button.SetData(new BigNumber(UnitType.normal, 4.9), canInteractable: false);
        Assert.Equal(("4", "5"), (GetNumber(displays, 0).Text.ToString(), button.Find<NumberLabel>()!.Text.ToString()));

        // Rewards are rounded down as well, so that the player never gets less than was shown.
        var reward = host.Game.Interface.Add(new ModuleUiItemReward());
        reward.InitData(new ResourceItem(ResourceType.money, (int)MoneyType.gold, new BigNumber(UnitType.normal, 12345)));
        Assert.Equal("x12.34A", reward.Amount.Text.ToString());
    }

    [Fact]
    public void Currency_display_is_up_to_date_when_shown_again()
    {
        bool? hasMoneyReported = null;
        var display = host.Game.Interface.Add(new CurrencyMoneyIconUI(MoneyType.ore));
        display.Initialize(hasMoney => hasMoneyReported = hasMoney);
        Assert.False(hasMoneyReported);
        display.Active = false;
        PlayerService.MoneyService.AddMoney(MoneyType.ore, 7);
        Assert.True(hasMoneyReported);
        display.Active = true;
        Assert.Equal("7", display.Find<NumberLabel>()!.Text.ToString());
    }

    private static NumberLabel GetNumber(MainCurrencyUI displays, int index) => displays.Children[index].Find<NumberLabel>()!;
}
