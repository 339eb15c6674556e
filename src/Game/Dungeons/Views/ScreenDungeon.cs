using Character;
using Gameplay;
using Gameplay.Dungeon;
using Gameplay.Mode;
using Gameplay.Mode.Message;

[assembly: ScreenView<ScreenDungeon>(ScreenType.screen_dungeon_gem)]
[assembly: ScreenView<ScreenDungeon>(ScreenType.screen_dungeon_gold)]
[assembly: ScreenView<ScreenDungeon>(ScreenType.screen_dungeon_relic)]
[assembly: ScreenView<ScreenDungeon>(ScreenType.screen_dungeon_trait)]

namespace UI;

/// <summary>The screen of a dungeon's fight: the progress, the remaining time and a button to run away.</summary>
public sealed class ScreenDungeon : Screen
{
    private const float WaveBarMoveTime = 0.5f;

    private readonly Label levelTxt = new(TextStyle.Title with { Size = 40 }) { Align = TextAlign.Center };
    private readonly WaveBar stageLoadingBar = new(5, hasBoss: false);

    public override IReadOnlyList<Sample> Samples => [new("fight") { Prepare = PrepareSampleFight, Seconds = 5 }];

    protected override Node Build()
    {
        var kind = DungeonKind.Of(this);
        levelTxt.Text = kind.Mode == GameplayMode.trait_dungeon
            ? Text(LocalizeConstant.LEVEL_X, 1)
            : $"{Text($"{kind.Mode}")} {PlayerService.DungeonService.GetSelectedDungeonLevel(kind.Mode)}";
        stageLoadingBar.Active = kind.WaveChangeMessage is not null;
        stageLoadingBar.SetWave(0, 0);
        return new BattleFrame(
            static () => Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign),
        [
            levelTxt, stageLoadingBar,
            .. kind.WaveChangeMessage is null ? [new UIBossHealth(hasName: false)] : Array.Empty<Node>(),
            new UIInGameTimeCount(),
        ]);
    }

    protected override void Created()
    {
        var kind = DungeonKind.Of(this);
        if (kind.WaveChangeMessage is { } waveChange)
        {
            MessengerExtension.Sub(this, waveChange, wavesWon => stageLoadingBar.SetWave((int)wavesWon, WaveBarMoveTime));
        }

        MessengerExtension.Sub(this, MessageId.dungeon_trait_level_change, change =>
            levelTxt.Text = Text(LocalizeConstant.LEVEL_X, ((DungeonTraitBossLevelChangeMessage)change).Level));
    }

    /// <summary>
    /// Prepares a sample of this screen for tests and developers: opens the game mode, which then opens the screen.
    /// Selects a level that the hero doesn't win at once.
    /// </summary>
    private void PrepareSampleFight()
    {
        var (mode, dungeons) = (DungeonKind.Of(this).Mode, PlayerService.DungeonService);
        var attack = PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack);
        dungeons.CheatSelectedDungeonLevel(mode, Enumerable.Range(1, 150).FirstOrDefault(
            level => dungeons.Config.GetEnemies(mode, level)[0].Enemy.HealthStat > attack * 60, 150));
        UIService.ShowActivityHubMainMenu(playAnimation: false).Forget();
        Game.Scene.Root.After(0.1, () => Singleton.Of<GameplayModeController>().OpenGameplayMode(mode));
        Game.Scene.Root.After(2, static () => ManagerModeBase.Instance?.Player?.SetImmortal(true));
    }
}
