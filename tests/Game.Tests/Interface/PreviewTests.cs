using GachaChest;
using Owned;
using Preview;

namespace Game.Tests.Interface;

public sealed class PreviewTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(ResourceType.money, (int)MoneyType.gold, "#preview_money_gold")]
    [InlineData(ResourceType.gacha_chest, (int)GachaChestType.mega, "#preview_gacha_chest_mega")]
    [InlineData(ResourceType.random_trait, 3, "#preview_trait_random")]
    [InlineData(ResourceType.mine_pack_refresh, 0, "#preview_mine_pack_refresh")]
    [InlineData(ResourceType.zodiac_star, 1, "")]
    [InlineData(ResourceType.hero, 101, "")]
    public void A_tap_on_a_reward_tells_what_it_is_or_goes_to_what_lies_below(ResourceType type, int id, string text)
    {
        var taps = 0;
        var cell = new ModuleUiItemReward();
        stage.Game.Interface.Add(new Button { Anchor = Anchor.Middle, Clicked = () => taps++, Children = [cell] });
        cell.InitData(new ResourceItem(type, id, 1), isShowPreview: true);
        stage.Game.Interface.Settle();
        stage.Tap(cell.Center);
        stage.Frames(2);
        Assert.Equal(text, stage.Texts().SingleOrDefault()?.Text ?? "");
        Assert.Equal(text.Length == 0 ? 1 : 0, taps);
    }

    [Theory]
    [InlineData(MoneyType.trait_key, 60, "Changes a trait. Perhaps for the better.\nOpens at quest 61.")]
    [InlineData(MoneyType.trait_key, 61, "Changes a trait. Perhaps for the better.")]
    [InlineData(MoneyType.ore, 39, "Alchemy eats it by the cart.\nOpens at quest 40.")]
    [InlineData(MoneyType.gold, 1, "Foes drop it, training takes it.")]
    public void A_currency_that_is_no_use_yet_says_when_it_will_be(MoneyType money, int quest, string text)
    {
        stage.Begin("en");
        PlayerService.QuestService.CheatMainQuest(quest);
        PreviewService.ShowPreview(ResourceType.money, (int)money);
        stage.Frames(2);
        Assert.Equal(text, Assert.Single(stage.Texts()).Text);
    }

    [Fact]
    public void A_tap_on_a_thing_opens_a_page_where_nothing_can_be_done()
    {
        var weapons = PlayerService.GearService.Weapons;
        var id = weapons.Table.Ids[0];
        weapons.OnEarn(id, 99);
        var card = stage.Game.Interface.Add(new OwnedCard(weapons, id));
        card.Click();
        stage.Seconds(1);
        Assert.Equal(1, UIController.Modals.Count);
        Assert.IsType<CloseModalButtonUI>(Assert.Single(stage.Nodes().OfType<BaseButtonUI>(), button => button != card));
    }

    [Theory]
    [InlineData(104, true, 1)]
    [InlineData(104, false, 0)]
    [InlineData(106, true, 0)]
    public void Only_the_hero_of_the_pass_presents_himself(int hero, bool isOfPass, int modals)
    {
        var cell = stage.Game.Interface.Add(new ModuleUiItemReward());
        cell.PreviewOnTap(ResourceType.hero, hero, isOfPass);
        cell.Click();
        stage.Seconds(6);
        Assert.Equal(modals, UIController.Modals.Count);
    }
}
