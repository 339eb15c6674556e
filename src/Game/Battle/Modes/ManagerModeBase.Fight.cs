using Character;
using Character.Message;
using Enemy;
using Gameplay.Message;
using Gameplay.Mode.Message;
using Player.Message;
using Sound;

namespace Gameplay.Mode;

/// <summary>The fight that all modes share: spawning fighters, counting deaths, and deciding who has won.</summary>
/// <remarks>
/// A fight has one or more waves, and goes through these steps:
/// 1. The mode spawns the hero, calls <see cref="StartWave"/>, and spawns the enemies. It may call
/// <see cref="StartCountdown"/> to set a time limit for the whole fight.
/// 2. When an enemy dies, <see cref="OnEnemyDead"/> is called.
/// 3. The wave ends with the first of these events:
/// a. The last enemy dies: the hero takes no more damage, and <see cref="OnAllEnemyDead"/> is called.
/// b. The hero dies: the fight ends as lost (<see cref="EndFight"/>), and <see cref="OnPlayerDead"/> is called.
/// c. The time is up: the fight ends as lost or won, and <see cref="OnRunOutOfTime"/> is called.
/// 4. By default, these three methods tell the player the result and open the campaign. Modes with several waves
/// override OnAllEnemyDead, and continue with step 1.
/// <para>
/// Deaths after step 3 decide nothing until the next wave starts. The time limit still runs between two waves, so that
/// OnRunOutOfTime can follow OnAllEnemyDead. <see cref="CallOffFight"/> ends a fight without any of these calls.
/// </para>
/// </remarks>
public abstract partial class ManagerModeBase
{
    /// <summary>The usual distance between the hero and a big boss.</summary>
    protected const float BigBossDistance = 6;

    private const float BossDepth = -0.8f;

    // How far a group of enemies is spread behind and in front of the middle of the road.
    private const float MaxDepthBehind = 1.15f;
    private const float MaxDepthInFront = 1.25f;
    private const float TimeWaitSpawnBoss = 2;
    private const float TimeZoomInCamera = 1;
    private const float TimeZoomOutCamera = 1;
    private const float TimeBeforeReturn = 2;
    private const float DefeatSoundDelay = 0.8f;

    private CancellationTokenSource entranceCancellation = new();
    private int entranceCount;
    private bool isFightDecided;

    /// <summary>The hero in the current battle, or null if none was spawned yet.</summary>
    public CharacterBridge? Player { get; set; }

    /// <summary>The living enemies by their <see cref="CharacterBridge.InstanceId"/>.</summary>
    public Dictionary<int, CharacterBridge> AliveEnemies { get; } = [];

    /// <summary>Whether a boss is making its entrance. Until that is over, no fighter attacks and no hit lands.</summary>
    public bool IsSpawningBoss => entranceCount > 0;

    /// <summary>Whether a large boss is in battle, or any big boss makes its entrance.</summary>
    public virtual bool IsBigBossFight => IsSpawningBoss || IsHaveBigBoss();

    /// <summary>The time limit of the current fight, if it has one.</summary>
    public FightCountdown Countdown { get; } = new();

    /// <summary>Spawns the selected hero, which replaces the current one.</summary>
    public virtual CharacterBridge SpawnHero(Vector2 position = default)
    {
        ThrowIfClosed();
        Player?.DeSpawnCharacter();
        Player = GamePlayHelper.SpawnPlayer(position, PlayerService.HeroService.GetHeroUsing());
        Player.ReloadData();
        GameplayCamera.FollowHero(((PlayerBehaviour)Player.CharacterBehaviour).CameraTarget, IsHaveBigBoss());
        return Player;
    }

    /// <summary>
    /// Returns the distance from the middle of the road for one of a group of enemies. Those farther from the hero also
    /// stand farther back, so that no face is covered.
    /// </summary>
    /// <param name="index">The enemy's index in the group.</param>
    /// <param name="count">The size of the group.</param>
    public static float GetDepth(int index, int count) =>
        MaxDepthInFront - ((index + (2 * Game.Current.Random.NextSingle())) * (MaxDepthInFront + MaxDepthBehind) / (count + 1));

    /// <summary>Spawns an enemy that walks to the hero.</summary>
    /// <param name="spawn">The enemy.</param>
    /// <param name="distance">Distance from the hero at which it appears; negative for the left.</param>
    /// <param name="depth">Distance from the middle of the road toward the viewer.</param>
    public CharacterBridge SpawnEnemy(EnemySpawn spawn, float distance, float depth = BossDepth)
    {
        var enemy = CreateEnemy(spawn, distance, depth, isBigBoss: false);
        if (spawn.IsBoss)
        {
            GameplayCamera.WatchBoss(enemy.Object);
        }

        AliveEnemies[enemy.InstanceId] = enemy;
        return enemy;
    }

    /// <summary>Spawns a boss that never walks, and plays its entrance.</summary>
    /// <returns>The boss, once it fights.</returns>
    public async Task<CharacterBridge> SpawnBigBoss(EnemySpawn spawn, float distance = BigBossDistance)
    {
        var boss = CreateEnemy(spawn with { IsBoss = true }, distance, BossDepth, isBigBoss: true);
        WorldMessenger.Pub(new BigBossEnterMessage(spawn.EnemyType));
        entranceCount++;
        try
        {
            Player!.CharacterStateController.EnqueueTransition(CharacterStateType.Idle);
            GameplayCamera.ZoomInCamera(boss.Object, IsLargeBoss(boss), TimeZoomInCamera);
            await GameTask.Delay(TimeWaitSpawnBoss, entranceCancellation.Token);

            // The camera shake is started and stopped at once, so that it is short and fades out.
            GameplayCamera.ConstantShake();
            GameplayCamera.StopConstantShake();
            GameplayCamera.ZoomOutCamera(Player!.Object, IsLargeBoss(boss), TimeZoomOutCamera);
        }
        finally
        {
            entranceCount--;
        }

        AliveEnemies[boss.InstanceId] = boss;
        return boss;
    }

    /// <summary>Starts a wave. Replaces the hero if it is dead.</summary>
    public void StartWave()
    {
        if (Player is not { IsEnabled: true } hero || hero.CharacterStatsBridge.IsDead())
        {
            SpawnHero(Player?.Object.Position ?? default);
        }

        isFightDecided = false;
        Player!.SetImmortal(false);
        WorldMessenger.Pub(default(WaveStartMessage));
    }

    /// <summary>Starts the time limit of a fight, which may have several waves.</summary>
    /// <param name="seconds">The time limit in seconds.</param>
    /// <param name="isLossOnTimeout">Whether the fight is lost when the time is up. Otherwise the hero has won.</param>
    public void StartCountdown(float seconds, bool isLossOnTimeout = true) => Countdown.Start(this, seconds, () =>
    {
        if (isLossOnTimeout)
        {
            Lose();
        }
        else
        {
            EndFight(hasWon: true);
        }

        OnRunOutOfTime().Forget();
    });

    /// <summary>Ends the current fight without a result. The fighters may go on, but take no damage.</summary>
    public void CallOffFight()
    {
        isFightDecided = true;
        Countdown.Stop();
        entranceCancellation.Cancel();
        entranceCancellation = new CancellationTokenSource();
        Player?.SetImmortal(true);
        SetImmortalAllEnemies();
    }

    /// <summary>Ends the current fight with a result. The fighters stop, and the winners celebrate.</summary>
    public void EndFight(bool hasWon)
    {
        CallOffFight();
        Player?.EndFight(hasWon);
        ForEachEnemy(enemy => enemy.EndFight(!hasWon));
    }

    /// <summary>Makes the hero walk faster until it reaches the next wave.</summary>
    public void PlayerPassStage()
    {
        if (Player is { CharacterBehaviour: PlayerBehaviour behaviour } hero)
        {
            behaviour.InWave = false;
            hero.CharacterStateController.ReloadMoveSpeed(passStage: true);
        }
    }

    /// <summary>Whether a large boss is in battle, which needs a wide view.</summary>
    public bool IsHaveBigBoss()
    {
        foreach (var enemy in AliveEnemies.Values)
        {
            if (IsLargeBoss(enemy))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Returns all enemies on the same side of the hero as the given one, without that one.</summary>
    public IEnumerable<CharacterBridge> GetOthersOnSide(CharacterBridge target)
    {
        var heroX = Player!.Object.Position.X;
        var isLeft = target.Object.Position.X < heroX;
        return AliveEnemies.Values.Where(enemy => enemy != target && enemy.Object.Position.X < heroX == isLeft);
    }

    public void StopAllEnemies() => ForEachEnemy(static enemy => enemy.StopAction());

    public void ActiveActionAllEnemies() => ForEachEnemy(static enemy => enemy.ActiveAction());

    public void SetImmortalAllEnemies() => ForEachEnemy(static enemy => enemy.SetImmortal(true));

    public void ClearAllEnemies()
    {
        ForEachEnemy(static enemy => enemy.DeSpawnCharacter());
        AliveEnemies.Clear();
    }

    /// <summary>Called when an enemy has died. If it was the last one, <see cref="OnAllEnemyDead"/> follows.</summary>
    protected virtual void OnEnemyDead(CharacterBridge enemy)
    {
    }

    /// <summary>
    /// Called when the wave is won. The hero takes no damage until the next wave. By default, the mode ends and the
    /// campaign opens.
    /// </summary>
    protected virtual Task OnAllEnemyDead()
    {
        EndFight(hasWon: true);
        ShowWinActivity();
        return ReturnToCampaign();
    }

    /// <summary>Called when the hero has died and the fight is lost. By default, the campaign opens.</summary>
    protected virtual Task OnPlayerDead()
    {
        ShowToastDefeated();
        return ReturnToCampaign();
    }

    /// <summary>Called when the time is up. By default, the campaign opens.</summary>
    protected virtual Task OnRunOutOfTime()
    {
        ShowToastTimeOut();
        return ReturnToCampaign();
    }

    /// <summary>Opens the campaign after a pause in which the player sees how the fight ended.</summary>
    protected async Task ReturnToCampaign()
    {
        await DelayTime(TimeBeforeReturn);
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
    }

    // A big boss can also be an enemy of normal size, which doesn't need a wide view.
    private static bool IsLargeBoss(CharacterBridge enemy) =>
        enemy is { IsBigBoss: true, CharacterBehaviour: EnemyBehaviour { BaseData.IsBig: true } };

    private void SubscribeToFight()
    {
        WorldMessenger.Sub<CharacterDieMessage>(OnCharacterDie).AddTo(Subscriptions);
        WorldMessenger.Sub<ChangeHeroMessage>(OnHeroChange, SubscriberPriority.BeforeOthers).AddTo(Subscriptions);
    }

    private void OnCharacterDie(CharacterDieMessage message)
    {
        if (message.InstanceId == Player?.InstanceId)
        {
            if (!isFightDecided)
            {
                Lose();
                OnPlayerDead().Forget();
            }
        }
        else if (AliveEnemies.Remove(message.InstanceId, out var enemy))
        {
            OnEnemyDead(enemy);
            if (AliveEnemies.Count == 0 && !IsSpawningBoss && !isFightDecided)
            {
                // The wave is won: a projectile that is still in the air must not kill the hero now.
                isFightDecided = true;
                Player?.SetImmortal(true);
                OnAllEnemyDead().Forget();
            }
        }
    }

    private void Lose()
    {
        // The sound of defeat plays after the sound of the dying hero.
        After(Player is { } hero && hero.CharacterStatsBridge.IsDead() ? DefeatSoundDelay : 0,
            static () => Game.Current.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.defeat)));
        EndFight(hasWon: false);
    }

    // The new hero takes over the old one's share of health, so that changing heroes does not heal.
    private void OnHeroChange(ChangeHeroMessage message)
    {
        if (Player is { } oldHero && !oldHero.CharacterStatsBridge.IsDead())
        {
            var health = oldHero.CharacterStatsBridge.GetHealthShare();
            var isImmortal = oldHero.CharacterDamageBridge.IsImmortal;
            SpawnHero(oldHero.Object.Position);
            Player.CharacterStatsBridge.ChangeHealthByPercent(health);
            Player.SetImmortal(isImmortal);
        }
    }

    private CharacterBridge CreateEnemy(EnemySpawn spawn, float distance, float depth, bool isBigBoss)
    {
        ThrowIfClosed();
        var enemy = GamePlayHelper.SpawnEnemy(Player!.Object.Position + new Vector2(distance, 0), depth, spawn.EnemyType);
        var behaviour = (EnemyBehaviour)enemy.CharacterBehaviour;
        (behaviour.IsBoss, behaviour.SpeedFactor, enemy.IsBigBoss) = (spawn.IsBoss, spawn.SpeedFactor, isBigBoss);
        enemy.ReloadData();
        var stats = new Stats();
        stats.ReplaceStat(StatType.attack, spawn.AttackStat);
        stats.ReplaceStat(StatType.health, spawn.HealthStat);
        ((EnemyStatsBridge)enemy.CharacterStatsBridge).InitStatCustom(stats);
        return enemy;
    }

    private void ForEachEnemy(Action<CharacterBridge> action)
    {
        foreach (var enemy in AliveEnemies.Values.ToArray())
        {
            action(enemy);
        }
    }

    // Stops a mode that took too long to open, before it spawns fighters into the mode that has replaced it.
    private void ThrowIfClosed()
    {
        if (Instance != this)
        {
            throw new OperationCanceledException();
        }
    }
}
