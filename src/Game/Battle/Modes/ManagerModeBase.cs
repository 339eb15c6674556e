using Character;

namespace Gameplay.Mode;

/// <summary>The root of a mode: it opens and closes the battle and knows who is in it.</summary>
public abstract class ManagerModeBase : Component
{
    /// <summary>How far ahead the hero of a dungeon looks.</summary>
    private const float LookAhead = 0.35f;
    private const float TimeWaitSpawnBoss = 2;
    private const float TimeZoomInCamera = 1;
    private const float TimeZoomOutCamera = 1;

    private CancellationTokenSource? delay;

    /// <summary>The mode that was opened last; none before the first.</summary>
    public static ManagerModeBase? Instance
    {
        get => Singleton.Of<Holder>().Mode;
        private set => Singleton.Of<Holder>().Mode = value;
    }

    public abstract GameplayMode GameplayMode { get; }

    /// <summary>The hero in battle.</summary>
    public CharacterBridge? Player { get; set; }

    /// <summary>The foes that stand, by the numbers of their lives.</summary>
    public Dictionary<int, CharacterBridge> AliveEnemies { get; } = [];

    /// <summary>Whether a boss makes its entrance. Until it is done nobody strikes and no hit lands.</summary>
    public bool IsSpawningBoss { get; protected set; }

    /// <summary>The time for the present fight, where there is a limit.</summary>
    public FightCountdown Countdown { get; } = new();

    /// <summary>The ends of a road that has any.</summary>
    public (float Left, float Right)? Borders { get; set; }

    /// <summary>What this mode listens to while it is open.</summary>
    protected List<ISubscription> Subscriptions { get; } = [];

    /// <summary>Sets everything up. Ends when the mode can be played.</summary>
    public virtual Task OnOpenModeAsync()
    {
        CancelDelay();
        IsSpawningBoss = false;
        GameplayCamera.ResetSizeCamera();
        GameplayCamera.StopConstantShake();
        SetOffSetXCamera();
        return Task.CompletedTask;
    }

    /// <summary>Sends everybody home.</summary>
    public virtual void OnCloseMode()
    {
        CancelDelay();
        IsSpawningBoss = false;
        Game.Sound.StopAll();
        Subscriptions.UnsubscribeAll();
        ClearAllEnemies();
        Player?.DeSpawnCharacter();
        Player = null;
    }

    /// <summary>The one pause of a mode: a new one takes the place of the last, after which nothing follows then.</summary>
    public Task DelayTime(double seconds, bool ignoreTimeScale = false)
    {
        CancelDelay();
        delay = new CancellationTokenSource();
        return GameTask.Delay(seconds, delay.Token, ignoreTimeScale);
    }

    /// <summary>Looks ahead as far as this mode wants.</summary>
    public void SetOffSetXCamera() => GameplayCamera.LookAhead(
        GameplayMode is GameplayMode.campaign or GameplayMode.trait_dungeon or GameplayMode.event_angry_giant ? 0 : LookAhead);

    /// <summary>Lets a giant make its entrance before the eyes of all, who stand still until it is done.</summary>
    public async Task EnterBigBoss(CharacterBridge boss)
    {
        IsSpawningBoss = true;
        try
        {
            Player?.CharacterStateController.EnqueueTransition(CharacterStateType.Idle);
            GameplayCamera.ZoomInCamera(boss.Object, TimeZoomInCamera);
            await DelayTime(TimeWaitSpawnBoss);
            // It dies away as soon as it has begun.
            GameplayCamera.ConstantShake();
            GameplayCamera.StopConstantShake();
            GameplayCamera.ZoomOutCamera(Player!.Object, TimeZoomOutCamera);
        }
        finally
        {
            IsSpawningBoss = false;
        }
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
            if (foe.IsBigBoss)
            {
                return true;
            }
        }

        return false;
    }

    public void StopAllEnemies() => ForEachEnemy(static foe => foe.StopAction());

    public void ActiveActionAllEnemies() => ForEachEnemy(static foe => foe.ActiveAction());

    public void SetImmortalAllEnemies() => ForEachEnemy(static foe => foe.SetImmortal(true));

    /// <summary>Lets everybody rest: the hero and the foes have fought it out.</summary>
    public void EndFight(bool hasWon)
    {
        Player?.EndFight(hasWon);
        ForEachEnemy(foe => foe.EndFight(!hasWon));
    }

    /// <summary>Takes all foes off the field.</summary>
    public void ClearAllEnemies()
    {
        ForEachEnemy(static foe => foe.DeSpawnCharacter());
        AliveEnemies.Clear();
    }

    protected override void Created() => Instance = this;

    protected override void Destroyed()
    {
        if (Instance == this)
        {
            Instance = null;
        }
    }

    private void ForEachEnemy(Action<CharacterBridge> action)
    {
        foreach (var foe in AliveEnemies.Values.ToArray())
        {
            action(foe);
        }
    }

    private void CancelDelay()
    {
        delay?.Cancel();
        delay = null;
    }

    private sealed class Holder
    {
        public ManagerModeBase? Mode { get; set; }
    }
}
