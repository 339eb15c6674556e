using Gameplay;
using Gameplay.Message;
using Gameplay.Mode;

namespace Game.Tests.Battle;

public sealed class ModeControllerTests : IDisposable
{
    private readonly TempFolder folder = new();
    private readonly TrueCampaign campaign;
    private readonly List<GameplayMode> entered = [];

    public ModeControllerTests()
    {
        campaign = new TrueCampaign(folder);
        campaign.Game.Templates.Register("gameplay_mode_mine", static () => new SceneObject { Components = [new Quiet()] });
        campaign.Game.Templates.Register("gameplay_mode_world_land", static () => new SceneObject { Components = [new Broken()] });
        WorldMessenger.Sub<EnterGameMode>(message => entered.Add(message.GameplayMode));
        campaign.Seconds(2);
    }

    private static GameplayModeController Controller => Singleton.Of<GameplayModeController>();

    public void Dispose()
    {
        campaign.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void Another_mode_finds_an_empty_field_and_the_campaign_begins_anew()
    {
        var hero = campaign.Hero;
        var enemy = ManagerModeBase.Instance!.AliveEnemies.Values.First();
        Controller.OpenGameplayMode(GameplayMode.mine);
        campaign.Seconds(0.1);
        Assert.False(hero.Object.Active);
        Assert.False(enemy.Object.Active);
        Assert.Equal(GameplayMode.mine, ManagerModeBase.Instance.GameplayMode);

        Controller.OpenGameplayMode(GameplayMode.campaign);
        campaign.Seconds(2);
        Assert.Same(hero, campaign.Hero);
        Assert.Equal(4, ManagerModeBase.Instance!.AliveEnemies.Count);
    }

    [Theory]
    [InlineData(GameplayMode.world_land)]
    [InlineData(GameplayMode.coming_soon)]
    public void A_mode_that_cannot_be_opened_leads_back_to_the_campaign(GameplayMode broken)
    {
        Controller.OpenGameplayMode(broken);
        campaign.Seconds(2);
        Assert.Equal([GameplayMode.campaign], entered);
        Assert.True(campaign.Hero.Object.Active);
    }

    [Fact]
    public void A_beginning_without_a_campaign_fails_and_can_be_tried_again()
    {
        const string Key = "gameplay_mode_campaign";
        var templates = campaign.Game.Templates;
        var whole = templates.Find(Key)!;
        templates.Register(Key, static () => new SceneObject { Components = [new Broken()] });
        var beginning = Controller.InitializeActive();
        campaign.Seconds(1);
        Assert.NotNull(beginning.Exception);

        templates.Register(Key, () => whole.Make()!);
        beginning = Controller.InitializeActive();
        campaign.Seconds(2);
        Assert.True(beginning.IsCompletedSuccessfully);
        Assert.True(campaign.Hero.Object.Active);
    }

    [Fact]
    public void Modes_open_one_after_the_other()
    {
        Controller.OpenGameplayMode(GameplayMode.mine);
        Controller.OpenGameplayMode(GameplayMode.campaign);
        campaign.Seconds(3);
        Assert.Equal([GameplayMode.mine, GameplayMode.campaign], entered);
        Assert.Single(campaign.Game.Scene.Root.Children, static one => one.Get<ManagerModeBase>() is not null);
    }

    [Fact]
    public void A_mode_that_cannot_be_closed_keeps_nobody_in()
    {
        Register(new Rude());
        Controller.OpenGameplayMode(GameplayMode.mine);
        campaign.Seconds(1);
        var rude = ManagerModeBase.Instance!.Object;
        Assert.NotNull(UIController.Screens.Current);
        Controller.OpenGameplayMode(GameplayMode.campaign);
        campaign.Seconds(2);
        Assert.False(rude.IsAlive);
        Assert.Null(UIController.Screens.Current);
        Assert.Equal([GameplayMode.mine, GameplayMode.campaign], entered);
        Assert.True(campaign.Hero.Object.Active);
    }

    [Fact]
    public void A_mode_that_never_opens_is_left_after_a_while_and_brings_nobody_later()
    {
        var stuck = new Stuck();
        Register(stuck);
        Controller.OpenGameplayMode(GameplayMode.mine);
        campaign.Seconds(13);
        Assert.Equal([GameplayMode.campaign], entered);
        var hero = campaign.Hero;
        stuck.Ready.SetResult();
        campaign.Seconds(1);
        Assert.Same(hero, campaign.Hero);
        Assert.True(hero.IsEnabled);
    }

    [Fact]
    public void A_mode_may_ask_for_another_only_once_it_is_open()
    {
        var eager = new Eager();
        Register(eager);
        Controller.OpenGameplayMode(GameplayMode.mine);
        campaign.Seconds(0.5);
        Assert.False(eager.WasLetGo);
        Assert.Equal([GameplayMode.mine], entered);
        campaign.Seconds(3);
        Assert.Equal([GameplayMode.mine, GameplayMode.campaign], entered);
    }

    private void Register(ManagerModeBase mode) =>
        campaign.Game.Templates.Register("gameplay_mode_mine", () => new SceneObject { Components = [mode] });

    private sealed class Rude : ManagerModeBase
    {
        public override GameplayMode GameplayMode => GameplayMode.mine;

        public override async Task OnOpenModeAsync()
        {
            await base.OnOpenModeAsync();
            await OpenScreen(ScreenType.screen_main_menu);
        }

        public override void OnCloseMode() => throw new InvalidOperationException("a rude mode");
    }

    private sealed class Stuck : ManagerModeBase
    {
        public override GameplayMode GameplayMode => GameplayMode.mine;

        public TaskCompletionSource Ready { get; } = new();

        public override async Task OnOpenModeAsync()
        {
            await Ready.Task;
            SpawnHero();
        }
    }

    private sealed class Eager : ManagerModeBase
    {
        public override GameplayMode GameplayMode => GameplayMode.mine;

        public bool WasLetGo { get; private set; }

        public override async Task OnOpenModeAsync()
        {
            await base.OnOpenModeAsync();
            ReturnToCampaign().Forget();
            await GameTask.Delay(0.05);
            WasLetGo = await Controller.OpenGameplayModeAsync(GameplayMode.campaign);
        }
    }

    private sealed class Quiet : ManagerModeBase
    {
        public override GameplayMode GameplayMode => GameplayMode.mine;

        public override async Task OnOpenModeAsync()
        {
            await base.OnOpenModeAsync();
            await GameTask.Delay(0.05);
        }
    }

    private sealed class Broken : ManagerModeBase
    {
        public override GameplayMode GameplayMode => GameplayMode.world_land;

        public override Task OnOpenModeAsync() => throw new InvalidOperationException("a broken mode");
    }
}
