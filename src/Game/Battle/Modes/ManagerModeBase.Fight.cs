using Character;
using Character.Message;
using Enemy;
using Gameplay.Message;
using Gameplay.Mode.Message;
using Player.Message;
using Sound;

namespace Gameplay.Mode;

/// <summary>The fight that all modes share: who comes, who falls, and who has won.</summary>
/// <remarks>
/// A mode brings the hero and its foes, and calls <see cref="StartWave"/>. From then on exactly one of
/// <see cref="OnAllEnemyDead"/>, <see cref="OnPlayerDead"/> and <see cref="OnRunOutOfTime"/> follows. What happens after
/// that belongs to no fight, until the next wave starts.
/// </remarks>
public abstract partial class ManagerModeBase
{
    /// <summary>How far from the hero a giant stands.</summary>
    protected const float BigBossDistance = 6;

    private const float BossDepth = -0.8f;

    // How far the foes of a crowd stand behind and before the hero's line.
    private const float Back = 1.15f;
    private const float Front = 1.25f;
    private const float TimeWaitSpawnBoss = 2;
    private const float TimeZoomInCamera = 1;
    private const float TimeZoomOutCamera = 1;
    private const float TimeBeforeReturn = 2;
    private const float AfterLastWord = 0.8f;

    private CancellationTokenSource entering = new();
    private int entrances;
    private bool isDecided;

    /// <summary>The hero in battle.</summary>
    public CharacterBridge? Player { get; set; }

    /// <summary>The foes that stand, by the numbers of their lives.</summary>
    public Dictionary<int, CharacterBridge> AliveEnemies { get; } = [];

    /// <summary>Whether a boss makes its entrance. Until all have done so nobody strikes and no hit lands.</summary>
    public bool IsSpawningBoss => entrances > 0;

    /// <summary>Whether a giant stands there, or is about to.</summary>
    public virtual bool IsGiantThere => IsSpawningBoss || IsHaveBigBoss();

    /// <summary>The time for the present fight, where there is a limit.</summary>
    public FightCountdown Countdown { get; } = new();

    /// <summary>Brings the hero in use, in place of the one who is there.</summary>
    public virtual CharacterBridge SpawnHero(Vector2 position = default)
    {
        StopIfClosed();
        Player?.DeSpawnCharacter();
        Player = GamePlayHelper.SpawnPlayer(position, PlayerService.HeroService.GetHeroUsing());
        Player.ReloadData();
        GameplayCamera.FollowHero(((PlayerBehaviour)Player.CharacterBehaviour).Focus, IsHaveBigBoss());
        return Player;
    }

    /// <summary>
    /// How far toward the viewer one of a crowd stands. Who is farther from the hero is farther back too: so all faces are seen.
    /// </summary>
    /// <param name="place">Its place, from 0 on.</param>
    /// <param name="number">How many there are.</param>
    public static float GetDepth(int place, int number) =>
        Front - ((place + (2 * Game.Current.Random.NextSingle())) * (Front + Back) / (number + 1));

    /// <summary>Brings a foe that walks up to the hero.</summary>
    /// <param name="foe">Who it is.</param>
    /// <param name="way">How far from the hero it comes in, to the left if below zero.</param>
    /// <param name="depth">How far toward the viewer.</param>
    public CharacterBridge SpawnEnemy(EnemySpawn foe, float way, float depth = BossDepth)
    {
        var enemy = Bring(foe, way, depth, isBigBoss: false);
        if (foe.IsBoss)
        {
            GameplayCamera.WatchBoss(enemy.Object);
        }

        AliveEnemies[enemy.InstanceId] = enemy;
        return enemy;
    }

    /// <summary>Brings a boss that stands where it is put, and lets it make its entrance before the eyes of all.</summary>
    /// <returns>The boss, once it fights.</returns>
    public async Task<CharacterBridge> SpawnBigBoss(EnemySpawn foe, float way = BigBossDistance)
    {
        var boss = Bring(foe with { IsBoss = true }, way, BossDepth, isBigBoss: true);
        WorldMessenger.Pub(new BigBossEnterMessage(foe.EnemyType));
        entrances++;
        try
        {
            Player!.CharacterStateController.EnqueueTransition(CharacterStateType.Idle);
            GameplayCamera.ZoomInCamera(boss.Object, IsGiant(boss), TimeZoomInCamera);
            await GameTask.Delay(TimeWaitSpawnBoss, entering.Token);

            // Started and stopped at once, so that the shaking only fades out.
            GameplayCamera.ConstantShake();
            GameplayCamera.StopConstantShake();
            GameplayCamera.ZoomOutCamera(Player!.Object, IsGiant(boss), TimeZoomOutCamera);
        }
        finally
        {
            entrances--;
        }

        AliveEnemies[boss.InstanceId] = boss;
        return boss;
    }

    /// <summary>Begins a wave, which can be won and lost once. A hero who still lies there is replaced.</summary>
    public void StartWave()
    {
        if (Player is not { IsEnabled: true } hero || hero.CharacterStatsBridge.IsDead())
        {
            SpawnHero(Player?.Object.Position ?? default);
        }

        isDecided = false;
        Player!.SetImmortal(false);
        WorldMessenger.Pub(default(WaveStartMessage));
    }

    /// <summary>Gives so many seconds for the fight, however many waves it has.</summary>
    /// <param name="seconds">How long.</param>
    /// <param name="isLost">Whether it is lost then. Otherwise it was about how far the hero comes.</param>
    public void StartCountdown(float seconds, bool isLost = true) => Countdown.Start(this, seconds, () =>
    {
        if (isLost)
        {
            Lose();
        }
        else
        {
            EndFight(hasWon: true);
        }

        OnRunOutOfTime().Forget();
    });

    /// <summary>Lets the present fight decide nothing any more, though it may go on for the eyes.</summary>
    public void CallOffFight()
    {
        isDecided = true;
        Countdown.Stop();
        entering.Cancel();
        entering = new CancellationTokenSource();
        Player?.SetImmortal(true);
        SetImmortalAllEnemies();
    }

    /// <summary>Lets everybody rest: the hero and the foes have fought it out.</summary>
    public void EndFight(bool hasWon)
    {
        CallOffFight();
        Player?.EndFight(hasWon);
        ForEachEnemy(foe => foe.EndFight(!hasWon));
    }

    /// <summary>Lets the hero hurry on to the next wave.</summary>
    public void PlayerPassStage()
    {
        if (Player is { CharacterBehaviour: PlayerBehaviour behaviour } hero)
        {
            behaviour.InWave = false;
            hero.CharacterStateController.ReloadMoveSpeed(passStage: true);
        }
    }

    public bool IsHaveBigBoss()
    {
        foreach (var foe in AliveEnemies.Values)
        {
            if (IsGiant(foe))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>The foes that stand on the same side of the hero as one of them, without that one.</summary>
    public IEnumerable<CharacterBridge> GetOthersOnSide(CharacterBridge target)
    {
        var hero = Player!.Object.Position.X;
        var isLeft = target.Object.Position.X < hero;
        return AliveEnemies.Values.Where(foe => foe != target && foe.Object.Position.X < hero == isLeft);
    }

    public void StopAllEnemies() => ForEachEnemy(static foe => foe.StopAction());

    public void ActiveActionAllEnemies() => ForEachEnemy(static foe => foe.ActiveAction());

    public void SetImmortalAllEnemies() => ForEachEnemy(static foe => foe.SetImmortal(true));

    /// <summary>Takes all foes off the field.</summary>
    public void ClearAllEnemies()
    {
        ForEachEnemy(static foe => foe.DeSpawnCharacter());
        AliveEnemies.Clear();
    }

    /// <summary>A foe has fallen. If it was the last, more follows.</summary>
    protected virtual void OnEnemyDead(CharacterBridge enemy)
    {
    }

    /// <summary>The wave is won, and the hero cannot be hurt before the next. Unless a mode goes on, that was all.</summary>
    protected virtual Task OnAllEnemyDead()
    {
        EndFight(hasWon: true);
        ShowWinActivity();
        return ReturnToCampaign();
    }

    /// <summary>The hero has fallen, and the fight is over.</summary>
    protected virtual Task OnPlayerDead()
    {
        ShowToastDefeated();
        return ReturnToCampaign();
    }

    /// <summary>The time is up, and the fight is over.</summary>
    protected virtual Task OnRunOutOfTime()
    {
        ShowToastTimeOut();
        return ReturnToCampaign();
    }

    /// <summary>Goes back to the campaign when everybody has seen how it ended.</summary>
    protected async Task ReturnToCampaign()
    {
        await DelayTime(TimeBeforeReturn);
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
    }

    // Also smaller ones may stand where they are put.
    private static bool IsGiant(CharacterBridge foe) =>
        foe is { IsBigBoss: true, CharacterBehaviour: EnemyBehaviour { BaseData.IsBig: true } };

    private void ListenToFight()
    {
        WorldMessenger.Sub<CharacterDieMessage>(OnCharacterDie).AddTo(Subscriptions);
        WorldMessenger.Sub<ChangeHeroMessage>(OnHeroChange, 1).AddTo(Subscriptions);
    }

    private void OnCharacterDie(CharacterDieMessage message)
    {
        if (message.InstanceId == Player?.InstanceId)
        {
            if (!isDecided)
            {
                Lose();
                OnPlayerDead().Forget();
            }
        }
        else if (AliveEnemies.Remove(message.InstanceId, out var enemy))
        {
            OnEnemyDead(enemy);
            if (AliveEnemies.Count == 0 && !IsSpawningBoss && !isDecided)
            {
                // The wave is won: a foe's shot that is still in the air must not kill the hero now.
                isDecided = true;
                Player?.SetImmortal(true);
                OnAllEnemyDead().Forget();
            }
        }
    }

    private void Lose()
    {
        // The sound of defeat waits until the hero's dying cry is over.
        After(Player is { } hero && hero.CharacterStatsBridge.IsDead() ? AfterLastWord : 0,
            static () => Game.Current.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.defeat)));
        EndFight(hasWon: false);
    }

    // The new hero takes over the old one's share of health, so that changing heroes does not heal.
    private void OnHeroChange(ChangeHeroMessage message)
    {
        if (Player is { } old && !old.CharacterStatsBridge.IsDead())
        {
            var health = old.CharacterStatsBridge.GetHealthShare();
            var isImmortal = old.CharacterDamageBridge.IsImmortal;
            SpawnHero(old.Object.Position);
            Player.CharacterStatsBridge.ChangeHealthByPercent(health);
            Player.SetImmortal(isImmortal);
        }
    }

    private CharacterBridge Bring(EnemySpawn foe, float way, float depth, bool isBigBoss)
    {
        StopIfClosed();
        var enemy = GamePlayHelper.SpawnEnemy(Player!.Object.Position + new Vector2(way, 0), depth, foe.EnemyType);
        var behaviour = (EnemyBehaviour)enemy.CharacterBehaviour;
        (behaviour.IsBoss, behaviour.Pace, enemy.IsBigBoss) = (foe.IsBoss, foe.Pace, isBigBoss);
        enemy.ReloadData();
        var stats = new Stats();
        stats.ReplaceStat(StatType.attack, foe.AttackStat);
        stats.ReplaceStat(StatType.health, foe.HealthStat);
        ((EnemyStatsBridge)enemy.CharacterStatsBridge).InitStatCustom(stats);
        return enemy;
    }

    private void ForEachEnemy(Action<CharacterBridge> action)
    {
        foreach (var foe in AliveEnemies.Values.ToArray())
        {
            action(foe);
        }
    }

    // Stops a mode that was given up while it opened, before it spawns fighters into the one that replaced it.
    private void StopIfClosed()
    {
        if (Instance != this)
        {
            throw new OperationCanceledException();
        }
    }
}
