using UI.Message;

namespace Game.Tests.Interface;

public sealed class RewardCellTests : IDisposable
{
    private readonly TestHost host = new();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(ResourceType.money, (int)MoneyType.gold, 2500, "x2.5A", "ui/card_legendary")]
    [InlineData(ResourceType.money, (int)MoneyType.gem, 2500, "x2500", "ui/card_mythic")]
    [InlineData(ResourceType.money, (int)MoneyType.gem, 12_345_678, "x12345678", "ui/card_mythic")]
    [InlineData(ResourceType.remove_ads, 0, -1, "∞", "ui/card_legendary")]
    [InlineData(ResourceType.auto_booster, 0, 1, "", "ui/card_legendary")]
    [InlineData(ResourceType.membership_daily_reward, 0, 1, "", "ui/card_legendary")]
    [InlineData(ResourceType.gear_weapon, 9, 3, "x3", "ui/card_rare")]
    [InlineData(ResourceType.gear_weapon, 999, 3, "x3", "")]
    [InlineData(ResourceType.hero, 106, 1, "", "ui/card_mythic")]
    public void Reused_reward_cell_shows_nothing_of_the_previous_reward(
        ResourceType type, int id, int amount, string text, string card)
    {
        var cell = host.Game.Interface.Add(new ModuleUiItemReward());
        cell.InitData(new ResourceItem(ResourceType.auto_booster, 0, 1));
        cell.InitData(new ResourceItem(ResourceType.hero, 101, 77));
        cell.InitData(new ResourceItem(type, id, amount));
        Assert.Equal(text, cell.Amount.Active ? cell.Amount.Text.ToString() : "");
        Assert.Equal(card, cell.CardBackground);
        Assert.Equal(type == ResourceType.hero, host.Nodes().OfType<Picture>().Any(static picture => picture.Key == "icon_rarity/S"));
    }

    [Fact]
    public void Reward_row_reuses_its_cells_for_the_next_list()
    {
        var row = host.Game.Interface.Add(new ModuleShowItemRewards());
        row.InitData([Gold(1), Gold(2), Gold(3)], isShowPreview: false);
        var thirdCell = row.Items[2];
        row.InitData([Gold(4)], isShowPreview: false);
        Assert.Equal(["x4"], ShownAmounts());
        row.InitData([], isShowPreview: false);
        Assert.Empty(ShownAmounts());
        row.InitData([Gold(5), Gold(6), Gold(7)], isShowPreview: false);
        Assert.Equal(["x5", "x6", "x7"], ShownAmounts());
        Assert.Same(thirdCell, row.Items[2]);

        string[] ShownAmounts() => [.. row.Items.Where(static cell => cell.Active).Select(static cell => cell.Amount.Text.ToString())];
    }

    [Fact]
    public void Reward_toasts_appear_one_by_one_with_equal_rewards_added_up()
    {
        var closeMessageCount = 0;
        WorldMessenger.Sub<ClosePopUpReward>(() => closeMessageCount++);
        var pool = host.Game.Interface.Add(new PoolShortItemReward());
        pool.Show(Gold(1));
        pool.Show(new ResourceItem(ResourceType.money, (int)MoneyType.gem, 2));
        pool.Show(Gold(3));
        pool.Show(Gold(4));
        Assert.Equal(1, pool.Children.Count(static item => item.Active));
        host.RunSeconds(0.45);
        var (firstToast, secondToast) = ((Node)pool.Children[0], (Node)pool.Children[1]);
        Assert.True(firstToast.Position.Y < 0 && secondToast.Position.Y == 0);
        host.RunSeconds(4);
        Assert.Equal(3, closeMessageCount);
        Assert.Equal("x7", ((Node)pool.Children[2]).Find<ModuleUiItemReward>()!.Amount.Text.ToString());
        Assert.All(pool.Children, static item => Assert.False(item.Active));

        pool.Show(Gold(4));
        Assert.True(firstToast is { Active: true, Alpha: 1, Scale.X: 0, Position.Y: 0 });
        Assert.Equal("x4", firstToast.Find<ModuleUiItemReward>()!.Amount.Text.ToString());
        Assert.Equal(3, pool.Children.Count);
    }

    private static ResourceItem Gold(int amount) => new(ResourceType.money, (int)MoneyType.gold, amount);
}
