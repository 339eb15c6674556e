using GachaChest;
using Owned;
using Preview;

namespace Game.Tests.Interface;

public sealed class PreviewTests : IDisposable
{
    private readonly TestHost host = new();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(ResourceType.money, (int)MoneyType.gold, "#preview_money_gold")]
    [InlineData(ResourceType.gacha_chest, (int)GachaChestType.mega, "#preview_gacha_chest_mega")]
    [InlineData(ResourceType.random_trait, 3, "#preview_trait_random")]
    [InlineData(ResourceType.mine_pack_refresh, 0, "#preview_mine_pack_refresh")]
    [InlineData(ResourceType.zodiac_star, 1, "")]
    [InlineData(ResourceType.hero, 101, "")]
    public void Click_on_a_reward_explains_it_or_reaches_the_button_below(ResourceType type, int id, string explanation)
    {
        PlayerService.QuestService.CheatMainQuest(100);
        var clicks = 0;
        var cell = new ModuleUiItemReward();
        host.Game.Interface.Add(new Button { Anchor = Anchor.Middle, Clicked = () => clicks++, Children = [cell] });
        cell.InitData(new ResourceItem(type, id, 1), isShowPreview: true);
        host.Game.Interface.UpdateLayout();
        host.Click(cell.Center);
        host.RunFrames(2);
        Assert.Equal(explanation, host.Labels().SingleOrDefault()?.Text ?? "");
        Assert.Equal(explanation.Length == 0 ? 1 : 0, clicks);
    }

    [Theory]
    [InlineData(ResourceType.money, (int)MoneyType.trait_key, 60, "Opens at quest 61.")]
    [InlineData(ResourceType.money, (int)MoneyType.trait_key, 61, "")]
    [InlineData(ResourceType.money, (int)MoneyType.ore, 39, "Opens at quest 40.")]
    [InlineData(ResourceType.money, (int)MoneyType.gold, 1, "")]
    [InlineData(ResourceType.ring, 1, 92, "Opens at quest 93.")]
    [InlineData(ResourceType.pet, 1, 16, "Opens at quest 17.")]
    [InlineData(ResourceType.pet, 1, 17, "")]
    public void Preview_says_what_unlocks_a_reward_that_is_of_no_use_yet(ResourceType type, int id, int quest, string reason)
    {
        host.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(quest);
        PreviewService.ShowPreview(type, id);
        host.RunSeconds(1);
        var texts = string.Join(
            '\n', host.Nodes().OfType<Label>().Where(static label => label.IsActive).Select(static label => label.Text));
        Assert.Equal(reason.Length > 0, texts.Contains("Opens at", StringComparison.Ordinal));
        Assert.Contains(reason, texts, StringComparison.Ordinal);
    }

    [Fact]
    public void Click_on_an_item_card_opens_its_details_without_actions()
    {
        var weapons = PlayerService.GearService.Weapons;
        var id = weapons.Table.Ids[0];
        weapons.OnEarn(id, 99);
        var card = host.Game.Interface.Add(new OwnedCard(weapons, id));
        card.Click();
        host.RunSeconds(1);
        Assert.Equal(1, UIController.Modals.Count);
        Assert.IsType<CloseModalButtonUI>(Assert.Single(host.Nodes().OfType<BaseButtonUI>(), button => button != card));
    }

    [Fact]
    public void Details_of_a_reward_open_above_the_activity_that_shows_it()
    {
        host.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(100);
        PlayerService.CampaignService.CheatState(10505);
        _ = PlayerService.IdleRewardService;
        host.Sleep(TimeSpan.FromHours(11));
        host.RunUntilEnded(UIService.OpenActivityAsync(ActivityType.activity_idle_rewards));
        host.RunSeconds(1);
        host.Click(host.Nodes().OfType<ModuleUiItemReward>().First().Center);
        host.RunSeconds(1);
        host.Click(host.Nodes().OfType<CloseModalButtonUI>().Single().Center);
        host.RunSeconds(1);
        Assert.Empty(host.Nodes().OfType<ModalOwnedDetail>());
        Assert.NotNull(UIController.Activities.Find(ActivityType.activity_idle_rewards));
    }

    [Theory]
    [InlineData(104, true, 1)]
    [InlineData(104, false, 0)]
    [InlineData(106, true, 0)]
    public void Only_the_battle_pass_hero_has_a_preview(int hero, bool isInBattlePass, int modalCount)
    {
        var cell = host.Game.Interface.Add(new ModuleUiItemReward());
        cell.PreviewOnClick(ResourceType.hero, hero, isInBattlePass);
        cell.Click();
        host.RunSeconds(6);
        Assert.Equal(modalCount, UIController.Modals.Count);
    }
}
