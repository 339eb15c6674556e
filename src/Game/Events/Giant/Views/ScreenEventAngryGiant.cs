using EventAngryGiant;
using Gameplay;
using Gameplay.Mode;
using Gameplay.Mode.Message;

[assembly: ScreenView<ScreenEventAngryGiant>(ScreenType.screen_event_angry_giant)]

namespace EventAngryGiant;

/// <summary>What is seen around the fight against the angry giant.</summary>
public sealed class ScreenEventAngryGiant : Screen, IUpdate
{
    private readonly UIBossHealth bossHealth = new();
    private readonly BaseButtonUI runAwayBtn = new(ButtonLook.Red, Text(LocalizeConstant.RUN_AWAY))
    {
        Width = 330,
        Height = 100,
        Anchor = Anchor.Bottom,
        Margin = (0, 0, 0, 114),
        Clicked = static () => OnClickRunAway().Forget(),
    };

    private readonly BaseButtonUI winBtn = new(ButtonLook.Grey, "Win")
    {
        Anchor = Anchor.BottomRight,
        Margin = (0, 0, 20, 114),
        Height = 80,
        Clicked = static () =>
        {
            foreach (var foe in ManagerModeBase.Instance!.AliveEnemies.Values.ToArray())
            {
                foe.CharacterStatsBridge.ChangeHealthByPercent(0);
            }
        },
    };

    public override IReadOnlyList<Sample> Samples => [new("fight") { Prepare = Fight, Seconds = 8 }];

    // Once it is decided there is nothing to run away from.
    public void Update()
    {
        runAwayBtn.Active = ManagerModeBase.Instance is { IsSpawningBoss: true } or { Countdown.IsRunning: true };
        winBtn.Active = PlayerService.IsCheating && ManagerModeBase.Instance is { Countdown.IsRunning: true };
    }

    protected override void Created() => MessengerExtension.Sub(this, MessageId.boss_instance_id, boss =>
    {
        if (boss is BossInstanceIdMessage { GameplayMode: GameplayMode.event_angry_giant } message)
        {
            bossHealth.InitData(message.BossInstanceId);
        }
    });

    protected override Node Build() => new Box
    {
        Children =
        [
            new Column
            {
                Anchor = Anchor.Top,
                Margin = (0, 116, 0, 0),
                Gap = 8,
                Align = Anchor.Top,
                Children =
                [
                    bossHealth,
                    new UIInGameTimeCount(),
                    new Label(Text(LocalizeConstant.LEVEL_X, PlayerService.EventService.EventAngryGiantService.BattleLevel), TextStyle.Strong),
                ],
            },
            runAwayBtn,
            winBtn,
        ],
    };

    private static async Task OnClickRunAway()
    {
        await Singleton.Of<GameplayModeController>().OpenGameplayModeAsync(GameplayMode.campaign);
        EventAngryGiantService.Enter();
    }

    private static void Fight()
    {
        UIService.ShowActivityHubMainMenu(playAnimation: false).Forget();
        Game.Current.Scene.Root.After(0.1, static () => Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.event_angry_giant));
    }
}
