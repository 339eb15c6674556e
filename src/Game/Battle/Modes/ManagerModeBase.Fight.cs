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
/// A mode spawns the hero and the enemies, and calls <see cref="StartWave"/>. After that, exactly one of
/// <see cref="OnAllEnemyDead"/>, <see cref="OnPlayerDead"/> and <see cref="OnRunOutOfTime"/> is called. Later deaths
/// decide nothing until the next wave starts.
/// </remarks>
public abstract partial class ManagerModeBase
{
    /// <summary>Distance between the hero and a big boss.</summary>
    protected const float BigBossDistance = 6;

    private const float BossDepth = -0.8f;

    // How far behind and in front of the hero's line a group of enemies is spread.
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

    /// <summary>The hero's fighter.</summary>
    public CharacterBridge? Player { get; set; }

    /// <summary>The living enemies by their <see cref="CharacterBridge.InstanceId"/>.</summary>
    public Dictionary<int, CharacterBridge> AliveEnemies { get; } = [];

    /// <summary>Whether a boss is making its entrance. Until that is over, nobody attacks and no hit lands.</summary>
    public bool IsSpawningBoss => entrances > 0;

    /// <summary>Whether a giant boss is in battle, or makes its entrance.</summary>
    public virtual bool IsGiantThere => IsSpawningBoss || IsHaveBigBoss();

    /// <summary>The time limit of the current fight, if it has one.</summary>
    public FightCountdown Countdown { get; } = new();

    /// <summary>Spawns the selected hero, and removes the one that is there.</summary>
    public virtual CharacterBridge SpawnHero(Vector2 position = default)
    {
        ThrowIfClosed();
        Player?.DeSpawnCharacter();
        Player = GamePlayHelper.SpawnPlayer(position, PlayerService.HeroService.GetHeroUsing());
        Player.ReloadData();
        GameplayCamera.FollowHero(((PlayerBehaviour)Player.CharacterBehaviour).Focus, IsHaveBigBoss());
        return Player;
    }

    /// <summary>
    /// Returns the distance from the middle of the road for one of a group of enemies. Those farther from the hero also
    /// stand farther back, so that no face is covered.
    /// </summary>
    /// <param name="place">The enemy's position in the group, from 0 on.</param>
    /// <param name="number">The size of the group.</param>
    public static float GetDepth(int place, int number) =>
        Front - ((place + (2 * Game.Current.Random.NextSingle())) * (Front + Back) / (number + 1));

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

    /// <summary>Starts a wave, which is won or lost once. A dead hero is replaced.</summary>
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

    /// <summary>Starts the time limit of a fight, which may have several waves.</summary>
    /// <param name="seconds">The time limit in seconds.</param>
    /// <param name="isLost">Whether the fight is lost when the time is up. Otherwise the hero has won.</param>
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

    /// <summary>Ends the current fight without a result. The fighters may go on, but take no damage.</summary>
    public void CallOffFight()
    {
        isDecided = true;
        Countdown.Stop();
        entering.Cancel();
        entering = new CancellationTokenSource();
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

    public bool IsHaveBigBoss()
    {
        foreach (var enemy in AliveEnemies.Values)
        {
            if (IsGiant(enemy))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Returns all enemies on the same side of the hero as the given one, without that one.</summary>
    public IEnumerable<CharacterBridge> GetOthersOnSide(CharacterBridge target)
    {
        var hero = Player!.Object.Position.X;
        var isLeft = target.Object.Position.X < hero;
        return AliveEnemies.Values.Where(enemy => enemy != target && enemy.Object.Position.X < hero == isLeft);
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

    /// <summary>Opens the campaign after a pause in which players see how the fight ended.</summary>
    protected async Task ReturnToCampaign()
    {
        await DelayTime(TimeBeforeReturn);
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
    }

    // Enemies of normal size can be big bosses, too. They don't need a wide view.
    private static bool IsGiant(CharacterBridge enemy) =>
        enemy is { IsBigBoss: true, CharacterBehaviour: EnemyBehaviour { BaseData.IsBig: true } };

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
                // The wave is won: a projectile that is still in the air must not kill the hero now.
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

    // Stops a mode that was given up while it opened, before it spawns fighters into the one that replaced it.
    private void ThrowIfClosed()
    {
        if (Instance != this)
        {
            throw new OperationCanceledException();
        }
    }
}
