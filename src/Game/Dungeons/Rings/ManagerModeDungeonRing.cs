using Character;
using Enemy;
using Gameplay.Dungeon;
using Gameplay.Mode.Message;
using PubSub.Scope;
using Ring;

namespace Gameplay.Mode.Dungeon;

/// <summary>The ring dungeon: on each floor a card, then its fight. However it ends, the player goes home with a ring.</summary>
public sealed class ManagerModeDungeonRing : ManagerModeBase
{
    private const float SpawnEnemyDistance = 7;
    private const float Gap = 2.5f;
    private const double TimeBetweenFloors = 2;

    public override GameplayMode GameplayMode => GameplayMode.ring_dungeon;

    /// <summary>What the player is about to do.</summary>
    public RingDungeonStep Step { get; private set; }

    /// <summary>The run once it is over, with the ring that came out of it.</summary>
    public PlayerDungeonRing? Finished { get; private set; }

    /// <summary>How it ended.</summary>
    public RingBattleResult Result { get; private set; }

    private static DungeonService Dungeons => PlayerService.DungeonService;

    public override async Task OnOpenModeAsync()
    {
        if (Dungeons.RingRun is not { } run)
        {
            throw new InvalidOperationException("Nobody has begun a run through the ring dungeon.");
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
            Begin(RingDungeonStep.choose);
        }
    }

    // Also a hero who takes over in the middle of a fight has all that the run gives.
    public override CharacterBridge SpawnHero(Vector2 position = default)
    {
        var hero = base.SpawnHero(position);
        hero.CharacterEffectBridge.AddEffects([.. Dungeons.GetDungeonRingTempBuff()]);
        return hero;
    }

    /// <summary>Takes a card, and begins its fight.</summary>
    public ResultCode ChooseCard(RingDungeonCardData? card)
    {
        var result = Dungeons.OnSelectRingDungeonCard(card);
        if (result.LogicCode == LogicCode.SUCCESS)
        {
            if (Dungeons.RingRun!.IsSweep)
            {
                WinFloor();
                GoOn();
            }
            else
            {
                FightFloor().Forget();
            }
        }

        return result;
    }

    /// <summary>Ends the run, wherever it is.</summary>
    public void GiveUp()
    {
        // Whatever was to follow the last fight does not follow any more.
        DelayTime(0).Forget();
        EndRun(RingBattleResult.give_up);
        ShowResult();
    }

    /// <summary>Wins or loses a floor for a developer.</summary>
    public void CheatFloor(RingDungeonCardData? card, bool hasWon)
    {
        if (Dungeons.OnSelectRingDungeonCard(card).LogicCode is var code and not LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
        }
        else if (hasWon)
        {
            WinFloor();
            GoOn();
        }
        else
        {
            EndRun(RingBattleResult.lose);
            ShowResult();
        }
    }

    protected override async Task OnAllEnemyDead()
    {
        // It is saved at once: nothing that happens now takes the floor back.
        EndFight(hasWon: true);
        WinFloor();
        MessengerExtension.Pub(MessageId.dungeon_ring_win);
        ShowWinActivity();
        await DelayTime(TimeBetweenFloors);
        GoOn();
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
        // Who rests has nothing to lose.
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

    private static bool IsBig(EnemySpawn foe) =>
        Singleton.Of<LoadResourceService>().LoadCsv<EnemyBaseStatData>().GetEnemyBaseStats(foe.EnemyType).IsBig;

    private async Task FightFloor()
    {
        var foes = Dungeons.GetRingFoes();
        await PrepareFighters(foes.Select(static foe => foe.EnemyType));
        WorldMessenger.Pub(default(SkillRemoveAllActiveObjectMessage));
        WorldMessenger.Pub(default(SkillRefreshColldownNewModeMessage));
        MessengerExtension.Pub(MessageId.dungeon_ring_start_wave);
        SpawnHero();
        StartWave();
        Begin(foes.Count == 0 ? RingDungeonStep.rest : RingDungeonStep.fight);
        if (foes.Count == 0)
        {
            TellBoss(instanceId: 0, Dungeons.RingConfig.RestTime);
            StartCountdown(Dungeons.RingConfig.RestTime, isLost: false);
            return;
        }

        foreach (var (i, foe) in foes.Index())
        {
            var enemy = IsBig(foe) ? await SpawnBigBoss(foe)
                : SpawnEnemy(foe, SpawnEnemyDistance + (i * Gap), GetDepth(i, foes.Count));
            TellBoss(enemy.InstanceId);
        }

        StartCountdown(Dungeons.GetRingFloorTime());
    }

    private void WinFloor()
    {
        if (Dungeons.OnWinRingDungeonFloor() is { } finished)
        {
            (Finished, Result) = (finished, RingBattleResult.clear);
        }
    }

    private void GoOn()
    {
        if (Finished is null)
        {
            Begin(RingDungeonStep.choose);
        }
        else
        {
            ShowResult();
        }
    }

    // The ring is the player's at once, whatever happens until it is shown.
    private void EndRun(RingBattleResult result)
    {
        if (Dungeons.OnGetOutOfRingDungeon() is { } finished)
        {
            (Finished, Result) = (finished, result);
        }
    }

    private void ShowResult()
    {
        if (Step != RingDungeonStep.result)
        {
            CallOffFight();
            ClearAllEnemies();
            Begin(RingDungeonStep.result);
        }
    }

    private void Begin(RingDungeonStep step)
    {
        Step = step;
        if (step != RingDungeonStep.fight)
        {
            Player?.CharacterBehaviour.IsResting = true;
        }

        WorldMessenger.Pub<DungeonRingScope, RingDungeonStepMessage>(new RingDungeonStepMessage(step));
    }
}
