using Tracking;

namespace Game.Tests.Interface;

public sealed class CurrencyTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Numbers_roll_to_the_balance_up_and_down()
    {
        var money = PlayerService.MoneyService;
        money.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, 12_340));
        var main = stage.Game.Interface.Add(new MainCurrencyUI());
        var (gold, gem) = (Number(main, 0), Number(main, 1));
        Assert.Equal(("0", "12340"), (gold.Text.ToString(), gem.Text.ToString()));

        money.AddMoney(MoneyType.gold, 600);
        stage.Seconds(0.1);
        Assert.InRange(int.Parse(gold.Text), 1, 599);
        stage.Seconds(1);
        Assert.Equal(("600", "12340"), (gold.Text.ToString(), gem.Text.ToString()));

        money.SubMoney(MoneyType.gold, new BigNumber(UnitType.normal, 550), SpendSource.none, "");
        stage.Seconds(0.1);
        Assert.InRange(int.Parse(gold.Text), 51, 599);
        stage.Seconds(1);
        Assert.Equal("50", gold.Text.ToString());
    }

    [Fact]
    public void What_reads_as_enough_buys()
    {
        PlayerService.MoneyService.SetMoney(MoneyType.gold, new BigNumber(UnitType.normal, 4.8));
        var main = stage.Game.Interface.Add(new MainCurrencyUI());
        var button = stage.Game.Interface.Add(new SpentButtonUI(MoneyType.gold));
        button.SetData(new BigNumber(UnitType.normal, 4.9), canInteractable: false);
        Assert.Equal(("4", "5"), (Number(main, 0).Text.ToString(), button.Find<NumberLabel>()!.Text.ToString()));

        // Rewards are rounded down as well, so that the player never gets less than was shown.
        var reward = stage.Game.Interface.Add(new ModuleUiItemReward());
        reward.InitData(new ResourceItem(ResourceType.money, (int)MoneyType.gold, new BigNumber(UnitType.normal, 12345)));
        Assert.Equal("x12.34A", reward.Amount.Text.ToString());
    }

    [Fact]
    public void A_hidden_balance_is_right_when_it_is_shown_again()
    {
        bool? hasAny = null;
        var purse = stage.Game.Interface.Add(new CurrencyMoneyIconUI(MoneyType.ore));
        purse.Initialize(any => hasAny = any);
        Assert.False(hasAny);
        purse.Active = false;
        PlayerService.MoneyService.AddMoney(MoneyType.ore, 7);
        Assert.True(hasAny);
        purse.Active = true;
        Assert.Equal("7", purse.Find<NumberLabel>()!.Text.ToString());
    }

    private static NumberLabel Number(MainCurrencyUI main, int index) => main.Children[index].Find<NumberLabel>()!;
}
