using Character;
using Enemy;
using Gameplay.Dungeon;
using Gameplay.Mode.Message;
using PubSub.Scope;
using Ring;

namespace Gameplay.Mode.Dungeon;

/// <summary>The ring dungeon: a card and mostly a fight on each floor. However a run ends, the player gets a ring.</summary>
public sealed class ManagerModeDungeonRing : ManagerModeBase
{
    private const float SpawnEnemyDistance = 7;
    private const float EnemyGap = 2.5f;
    private const double TimeBetweenFloors = 2;

    public override GameplayMode GameplayMode => GameplayMode.ring_dungeon;

    /// <summary>The current step of the run, such as a fight.</summary>
    public RingDungeonStep Step { get; private set; }

    /// <summary>The finished run with its ring, or null while the run continues.</summary>
    public PlayerDungeonRing? FinishedRun { get; private set; }

    /// <summary>How the run ended.</summary>
    public RingBattleResult Result { get; private set; }

    private static DungeonService Dungeons => PlayerService.DungeonService;

    public override async Task OnOpenModeAsync()
    {
        if (Dungeons.RingRun is not { } run)
        {
            throw new InvalidOperationException("There is no run through the ring dungeon.");
        }

        await base.OnOpenModeAsync();
        await ShowScenery("backgrounds/dungeon_ring");
        SpawnHero();
        await OpenScreen(ScreenType.screen_dungeon_ring);
        PlayDungeonMusic();
        if (run.IsFighting)
        {
            FightFloor().Forget();
        }
        else
        {
            BeginStep(RingDungeonStep.choose);
        }
    }

    // A hero who replaces another one during a fight also gets the effects of the run.
    public override CharacterBridge SpawnHero(Vector2 position = default)
    {
        var hero = base.SpawnHero(position);
        hero.CharacterEffectBridge.AddEffects([.. Dungeons.GetDungeonRingTempBuff()]);
        return hero;
    }

    /// <summary>Selects a card, and begins its fight. In a sweep, the floor is won at once.</summary>
    public ResultCode ChooseCard(RingDungeonCardData? card)
    {
        var result = Dungeons.OnSelectRingDungeonCard(card);
        if (result.LogicCode == LogicCode.SUCCESS)
        {
            if (Dungeons.RingRun!.IsSweep)
            {
                WinFloor();
                ContinueRun();
            }
            else
            {
                FightFloor().Forget();
            }
        }

        return result;
    }

    /// <summary>Ends the run early.</summary>
    public void GiveUp()
    {
        // Cancels the delay after the last fight, and the code that awaits it.
        DelayTime(0).Forget();
        EndRun(RingBattleResult.give_up);
        ShowResult();
    }

    /// <summary>Wins or loses a floor without a fight, for developers.</summary>
    public void CheatFloor(RingDungeonCardData? card, bool hasWon)
    {
        if (Dungeons.OnSelectRingDungeonCard(card).LogicCode is var code and not LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
        }
        else if (hasWon)
        {
            WinFloor();
            ContinueRun();
        }
        else
        {
            EndRun(RingBattleResult.lose);
            ShowResult();
        }
    }

    protected override async Task OnAllEnemyDead()
    {
        // The floor is counted as won at once, so that the win counts even if the player leaves now.
        EndFight(hasWon: true);
        WinFloor();
        MessengerExtension.Pub(MessageId.dungeon_ring_win);
        ShowWinActivity();
        await DelayTime(TimeBetweenFloors);
        ContinueRun();
    }

    protected override async Task OnPlayerDead()
    {
        EndRun(RingBattleResult.lose);
        ShowToastDefeated();
        await DelayTime(TimeBetweenFloors);
        ShowResult();
    }

    protected override async Task OnRunOutOfTime()
    {
        // A floor without enemies is won when its time is over.
        if (Step == RingDungeonStep.rest)
        {
            await OnAllEnemyDead();
            return;
        }

        WorldMessenger.Pub<DungeonRingScope, DungeonRunOutOfTimeMessage>(default);
        EndRun(RingBattleResult.lose);
        ShowToastTimeOut();
        await DelayTime(TimeBetweenFloors);
        ShowResult();
    }

    private static bool IsBig(EnemySpawn spawn) =>
        Singleton.Of<LoadResourceService>().LoadCsv<EnemyBaseStatData>().GetEnemyBaseStats(spawn.EnemyType).IsBig;

    private async Task FightFloor()
    {
        var enemies = Dungeons.GetRingEnemies();
        await PrepareFighterPictures(enemies.Select(static spawn => spawn.EnemyType));
        WorldMessenger.Pub(default(SkillRemoveAllActiveObjectMessage));
        WorldMessenger.Pub(default(SkillRefreshColldownNewModeMessage));
        MessengerExtension.Pub(MessageId.dungeon_ring_start_wave);
        SpawnHero();
        StartWave();
        BeginStep(enemies.Count == 0 ? RingDungeonStep.rest : RingDungeonStep.fight);
        if (enemies.Count == 0)
        {
            PublishBoss(instanceId: 0, Dungeons.RingConfig.EmptyFloorTime);
            StartCountdown(Dungeons.RingConfig.EmptyFloorTime, isLossOnTimeout: false);
            return;
        }

        foreach (var (i, spawn) in enemies.Index())
        {
            var enemy = IsBig(spawn) ? await SpawnBigBoss(spawn)
                : SpawnEnemy(spawn, SpawnEnemyDistance + (i * EnemyGap), GetDepth(i, enemies.Count));
            PublishBoss(enemy.InstanceId);
        }

        StartCountdown(Dungeons.GetRingFloorTime());
    }

    private void WinFloor()
    {
        if (Dungeons.OnWinRingDungeonFloor() is { } finished)
        {
            (FinishedRun, Result) = (finished, RingBattleResult.clear);
        }
    }

    private void ContinueRun()
    {
        if (FinishedRun is null)
        {
            BeginStep(RingDungeonStep.choose);
        }
        else
        {
            ShowResult();
        }
    }

    // The player gets the ring at once, even if the game is closed before the result is shown.
    private void EndRun(RingBattleResult result)
    {
        if (Dungeons.OnGetOutOfRingDungeon() is { } finished)
        {
            (FinishedRun, Result) = (finished, result);
        }
    }

    private void ShowResult()
    {
        if (Step != RingDungeonStep.result)
        {
            CallOffFight();
            ClearAllEnemies();
            BeginStep(RingDungeonStep.result);
        }
    }

    private void BeginStep(RingDungeonStep step)
    {
        Step = step;
        if (step != RingDungeonStep.fight)
        {
            Player?.CharacterBehaviour.IsFightOver = true;
        }

        WorldMessenger.Pub<DungeonRingScope, RingDungeonStepMessage>(new RingDungeonStepMessage(step));
    }
}
