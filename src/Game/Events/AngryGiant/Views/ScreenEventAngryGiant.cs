using Character;
using EventAngryGiant;
using Gameplay;
using Gameplay.Mode;

[assembly: ScreenView<ScreenEventAngryGiant>(ScreenType.screen_event_angry_giant)]

namespace EventAngryGiant;

/// <summary>The screen of the fight against the giant.</summary>
public sealed class ScreenEventAngryGiant : Screen, IUpdate
{
    private readonly BaseButtonUI winBtn = new(ButtonStyle.Grey, "Win")
    {
        Anchor = Anchor.BottomRight,
        Margin = (0, 0, 20, 114),
        Height = 80,
        Active = false,
        Clicked = static () =>
        {
            foreach (var enemy in ManagerModeBase.Instance!.AliveEnemies.Values.ToArray())
            {
                enemy.CharacterStatsBridge.ChangeHealth(isAdd: false, enemy.CharacterStatsBridge.CurrentHealth);
            }
        },
    };

    public override IReadOnlyList<Sample> Samples => [new("fight") { Prepare = StartFight, Seconds = 7 }];

    public void Update() =>
        winBtn.Active = PlayerService.IsCheating && ManagerModeBase.Instance is { Countdown.IsRunning: true };

    protected override Node Build() => new Box
    {
        Children =
        [
            new BattleFrame(
                static () => OnClickRunAway().Forget(), new UIBossHealth(), new UIInGameTimeCount(),
                new Label(Text(LocalizeConstant.LEVEL_X, PlayerService.EventService.EventAngryGiantService.BattleLevel), TextStyle.Strong)),
            winBtn,
        ],
    };

    private static async Task OnClickRunAway()
    {
        await Singleton.Of<GameplayModeController>().OpenGameplayModeAsync(GameplayMode.campaign);
        await EventAngryGiantService.ReopenAfterFight();
    }

    private static void StartFight()
    {
        // Makes the hero strong enough for the giant.
        PlayerService.PlayerStatsService.CheatStatLevel(StatType.health, 9000);
        PlayerService.PlayerStatsService.CheatStatLevel(StatType.attack, 3000);
        UIService.ShowActivityHubMainMenu(playAnimation: false).Forget();
        Game.Current.Scene.Root.After(
            0.1, static () => Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.event_angry_giant));
    }
}
