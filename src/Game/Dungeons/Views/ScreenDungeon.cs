using Gameplay;
using Gameplay.Dungeon;
using Gameplay.Mode;
using Gameplay.Mode.Message;

[assembly: ScreenView<ScreenDungeon>(ScreenType.screen_dungeon_gem)]
[assembly: ScreenView<ScreenDungeon>(ScreenType.screen_dungeon_gold)]
[assembly: ScreenView<ScreenDungeon>(ScreenType.screen_dungeon_relic)]
[assembly: ScreenView<ScreenDungeon>(ScreenType.screen_dungeon_trait)]

namespace UI;

/// <summary>What is seen around the fight in a dungeon: how far it is, how much time is left, and the way out.</summary>
public sealed class ScreenDungeon : Screen, IUpdate
{
    private const float StepTime = 0.5f;

    private readonly Label levelTxt = new(TextStyle.Title with { Size = 40 }) { Align = TextAlign.Center };
    private readonly WaveBar stageLoadingBar = new(5, hasBoss: false);
    private readonly UIBossHealth bossHealth = new(hasName: false);
    private readonly BaseButtonUI runAwayBtn = new(ButtonLook.Red, Text(LocalizeConstant.RUN_AWAY))
    {
        Width = 330,
        Height = 100,
        Anchor = Anchor.Bottom,
        Margin = (0, 0, 0, 114),
        Clicked = static () => Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign),
    };

    public override IReadOnlyList<Sample> Samples => [new("fight") { Prepare = Fight, Seconds = 6 }];

    // Once it is decided there is nothing to run away from.
    public void Update() => runAwayBtn.Active = ManagerModeBase.Instance is { Countdown.IsRunning: true };

    protected override Node Build()
    {
        var kind = DungeonKind.Of(this);
        levelTxt.Text = kind.Mode == GameplayMode.trait_dungeon
            ? Text(LocalizeConstant.LEVEL_X, 1)
            : $"{Text($"{kind.Mode}")} {PlayerService.DungeonService.GetSelectedDungeonLevel(kind.Mode)}";
        stageLoadingBar.Active = kind.WaveChange is not null;
        stageLoadingBar.SetWave(0, 0);
        bossHealth.Active = kind.WaveChange is null;
        return new Box
        {
            Children =
            [
                new Column
                {
                    Anchor = Anchor.Top,
                    Margin = (0, 122, 0, 0),
                    Gap = 8,
                    Align = Anchor.Top,
                    Children = [levelTxt, stageLoadingBar, bossHealth, new UIInGameTimeCount()],
                },
                new ActivityBossFight(),
                runAwayBtn,
            ],
        };
    }

    protected override void Created()
    {
        var kind = DungeonKind.Of(this);
        if (kind.WaveChange is { } waveChange)
        {
            MessengerExtension.Sub(this, waveChange, won => stageLoadingBar.SetWave((int)won, StepTime));
        }

        MessengerExtension.Sub(this, MessageId.boss_instance_id, boss =>
        {
            if (boss is BossInstanceIdMessage message && message.GameplayMode == kind.Mode)
            {
                bossHealth.InitData(message.BossInstanceId);
            }
        });
        MessengerExtension.Sub(this, MessageId.dungeon_trait_level_change, change =>
            levelTxt.Text = Text(LocalizeConstant.LEVEL_X, ((DungeonTraitBossLevelChangeMessage)change).Level));
    }

    /// <summary>Opens the dungeon itself, which brings its own screen.</summary>
    private void Fight()
    {
        UIService.ShowActivityHubMainMenu(playAnimation: false).Forget();
        Game.Scene.Root.After(0.1, () => Singleton.Of<GameplayModeController>().OpenGameplayMode(DungeonKind.Of(this).Mode));
    }
}
