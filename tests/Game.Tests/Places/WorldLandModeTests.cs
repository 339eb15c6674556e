using Gameplay;
using Gameplay.Mode;
using WorldLand;

namespace Game.Tests.Places;

/// <summary>Uses the screen of the world land as a player does, and returns to the campaign.</summary>
public sealed class WorldLandModeTests : IDisposable
{
    private readonly TempFolder folder = new();
    private readonly CampaignHost campaign;

    public WorldLandModeTests()
    {
        campaign = new CampaignHost(folder);
        campaign.RunSeconds(2);
        PlayerService.QuestService.CheatMainQuest(90);
        UIService.OpenScreenMainMenuAsync().Forget();
        campaign.RunSeconds(1);
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.world_land);
        campaign.RunSeconds(2);
    }

    public void Dispose()
    {
        campaign.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void A_hero_can_be_sent_to_a_land_and_its_soul_collected()
    {
        var map = Assert.IsType<ScreenWorldLand>(UIController.Screens.Current).Map;
        map.FindLand(2)!.Click();
        campaign.RunSeconds(1);
        Assert.Null(UIController.Modals.Current);

        map.FindLand(1)!.Click();
        campaign.RunSeconds(1);
        Click(LocalizeConstant.LAND_SEND);
        Assert.IsType<ModalHeroSelect>(UIController.Modals.Current);
        Click(LocalizeConstant.LAND_SEND);
        Assert.Contains(
            WithDescendants(UIController.ActivitiesNotification).OfType<Label>(), static label => label.Text == Text("logic_code_193"));
        Find<HeroBindingElement>().Find<Button>()!.Click();
        Click(LocalizeConstant.LAND_SEND);
        Assert.Equal(101, PlayerService.WorldLandService.GetPlayerLand(1)!.HeroBinding);

        campaign.RunSeconds(12);
        Click(LocalizeConstant.CLAIM);
        Assert.IsType<ModalWorldLandReceiveReward>(UIController.Modals.Current);
        Assert.True(PlayerService.MoneyService.GetMoney(MoneyType.soul) > BigNumber.One);
    }

    [Fact]
    public void Escape_returns_to_the_campaign_and_its_menu()
    {
        Assert.False(IsHubActive);
        UIService.OnAndroidBackButtonTrigger().Forget();
        campaign.RunSeconds(2);
        Assert.Equal((GameplayMode.campaign, true), (ManagerModeBase.Instance!.GameplayMode, IsHubActive));
        Assert.IsType<ScreenMainMenu>(UIController.Screens.Current);
        Assert.NotEmpty(ManagerModeBase.Instance.AliveEnemies);
    }

    private static bool IsHubActive => UIController.ActivitiesHub.Find(ActivityType.activity_hub_main_menu)!.Active;

    private static T Find<T>()
        where T : Node => UIController.Modals.Current!.Find<T>()!;

    private void Click(string key)
    {
        var text = Text(key);
        WithDescendants(UIController.Modals.Current!).OfType<Button>()
            .Last(button => button.IsActive && WithDescendants(button).OfType<Label>().Any(label => label.Text == text)).Click();
        campaign.RunSeconds(1);
    }

    private static IEnumerable<SceneObject> WithDescendants(SceneObject node) => node.Children.SelectMany(WithDescendants).Prepend(node);
}
