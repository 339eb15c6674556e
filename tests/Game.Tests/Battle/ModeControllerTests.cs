using Gameplay;
using Gameplay.Message;
using Gameplay.Mode;

namespace Game.Tests.Battle;

public sealed class ModeControllerTests : IDisposable
{
    private readonly TempFolder folder = new();
    private readonly CampaignHost campaign;
    private readonly List<GameplayMode> enteredModes = [];

    public ModeControllerTests()
    {
        campaign = new CampaignHost(folder);
        campaign.Game.Templates.Register("gameplay_mode_mine", static () => new SceneObject { Components = [new EmptyMode()] });
        campaign.Game.Templates.Register(
            "gameplay_mode_world_land", static () => new SceneObject { Components = [new ModeFailingToOpen()] });
        WorldMessenger.Sub<EnterGameMode>(message => enteredModes.Add(message.GameplayMode));
        campaign.RunSeconds(2);
    }

    private static GameplayModeController Controller => Singleton.Of<GameplayModeController>();

    public void Dispose()
    {
        campaign.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void Opening_a_mode_removes_all_fighters_and_the_campaign_restarts_afterwards()
    {
        var hero = campaign.Hero;
        var enemy = ManagerModeBase.Instance!.AliveEnemies.Values.First();
        Controller.OpenGameplayMode(GameplayMode.mine);
        campaign.RunSeconds(0.1);
        Assert.False(hero.Object.Active);
        Assert.False(enemy.Object.Active);
        Assert.Equal(GameplayMode.mine, ManagerModeBase.Instance.GameplayMode);

        Controller.OpenGameplayMode(GameplayMode.campaign);
        campaign.RunSeconds(2);
        Assert.Same(hero, campaign.Hero);
        Assert.Equal(4, ManagerModeBase.Instance!.AliveEnemies.Count);
    }

    [Theory]
    [InlineData(GameplayMode.world_land)]
    [InlineData(GameplayMode.coming_soon)]
    public void If_a_mode_cannot_be_opened_the_campaign_opens(GameplayMode mode)
    {
        Controller.OpenGameplayMode(mode);
        campaign.RunSeconds(2);
        Assert.Equal([GameplayMode.campaign], enteredModes);
        Assert.True(campaign.Hero.Object.Active);
    }

    [Fact]
    public void Starting_without_a_campaign_fails_and_can_be_repeated()
    {
        const string Key = "gameplay_mode_campaign";
        var templates = campaign.Game.Templates;
        var campaignTemplate = templates.Find(Key)!;
        templates.Register(Key, static () => new SceneObject { Components = [new ModeFailingToOpen()] });
        var startTask = Controller.InitializeActive();
        campaign.RunSeconds(1);
        Assert.NotNull(startTask.Exception);

        templates.Register(Key, () => campaignTemplate.Make()!);
        startTask = Controller.InitializeActive();
        campaign.RunSeconds(2);
        Assert.True(startTask.IsCompletedSuccessfully);
        Assert.True(campaign.Hero.Object.Active);
    }

    [Fact]
    public void Modes_open_one_after_the_other()
    {
        Controller.OpenGameplayMode(GameplayMode.mine);
        Controller.OpenGameplayMode(GameplayMode.campaign);
        campaign.RunSeconds(3);
        Assert.Equal([GameplayMode.mine, GameplayMode.campaign], enteredModes);
        Assert.Single(campaign.Game.Scene.Root.Children, static item => item.Get<ManagerModeBase>() is not null);
    }

    [Fact]
    public void A_mode_whose_closing_fails_is_removed_anyway()
    {
        RegisterMode(new ModeFailingToClose());
        Controller.OpenGameplayMode(GameplayMode.mine);
        campaign.RunSeconds(1);
        var modeObject = ManagerModeBase.Instance!.Object;
        Assert.NotNull(UIController.Screens.Current);
        Controller.OpenGameplayMode(GameplayMode.campaign);
        campaign.RunSeconds(2);
        Assert.False(modeObject.IsAlive);
        Assert.Null(UIController.Screens.Current);
        Assert.Equal([GameplayMode.mine, GameplayMode.campaign], enteredModes);
        Assert.True(campaign.Hero.Object.Active);
    }

    [Fact]
    public void A_mode_that_opens_too_slowly_is_replaced_and_cannot_spawn_fighters_later()
    {
        var slowMode = new SlowlyOpeningMode();
        RegisterMode(slowMode);
        Controller.OpenGameplayMode(GameplayMode.mine);
        campaign.RunSeconds(13);
        Assert.Equal([GameplayMode.campaign], enteredModes);
        var hero = campaign.Hero;
        slowMode.Ready.SetResult();
        campaign.RunSeconds(1);
        Assert.Same(hero, campaign.Hero);
        Assert.True(hero.IsEnabled);
    }

    [Fact]
    public void A_mode_cannot_open_another_mode_while_it_is_opening()
    {
        var mode = new ModeSwitchingWhileOpening();
        RegisterMode(mode);
        Controller.OpenGameplayMode(GameplayMode.mine);
        campaign.RunSeconds(0.5);
        Assert.False(mode.CouldSwitch);
        Assert.Equal([GameplayMode.mine], enteredModes);
        campaign.RunSeconds(3);
        Assert.Equal([GameplayMode.mine, GameplayMode.campaign], enteredModes);
    }

    private void RegisterMode(ManagerModeBase mode) =>
        campaign.Game.Templates.Register("gameplay_mode_mine", () => new SceneObject { Components = [mode] });

    private sealed class ModeFailingToClose : ManagerModeBase
    {
        public override GameplayMode GameplayMode => GameplayMode.mine;

        public override async Task OnOpenModeAsync()
        {
            await base.OnOpenModeAsync();
            await OpenScreen(ScreenType.screen_main_menu);
        }

        public override void OnCloseMode() => throw new InvalidOperationException("This mode can't be closed.");
    }

    private sealed class SlowlyOpeningMode : ManagerModeBase
    {
        public override GameplayMode GameplayMode => GameplayMode.mine;

        public TaskCompletionSource Ready { get; } = new();

        public override async Task OnOpenModeAsync()
        {
            await Ready.Task;
            SpawnHero();
        }
    }

    private sealed class ModeSwitchingWhileOpening : ManagerModeBase
    {
        public override GameplayMode GameplayMode => GameplayMode.mine;

        public bool CouldSwitch { get; private set; }

        public override async Task OnOpenModeAsync()
        {
            await base.OnOpenModeAsync();
            ReturnToCampaign().Forget();
            await GameTask.Delay(0.05);
            CouldSwitch = await Controller.OpenGameplayModeAsync(GameplayMode.campaign);
        }
    }

    private sealed class EmptyMode : ManagerModeBase
    {
        public override GameplayMode GameplayMode => GameplayMode.mine;

        public override async Task OnOpenModeAsync()
        {
            await base.OnOpenModeAsync();
            await GameTask.Delay(0.05);
        }
    }

    private sealed class ModeFailingToOpen : ManagerModeBase
    {
        public override GameplayMode GameplayMode => GameplayMode.world_land;

        public override Task OnOpenModeAsync() => throw new InvalidOperationException("This mode can't be opened.");
    }
}
