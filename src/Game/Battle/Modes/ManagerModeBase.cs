using Character.Message;

namespace Gameplay.Mode;

/// <summary>The base of all game modes: opens and closes the mode, and runs its fights.</summary>
public abstract partial class ManagerModeBase : Component
{
    /// <summary>How far the camera looks to the right of the hero in most dungeons, as a share of half the canvas.</summary>
    private const float LookAheadShare = 0.2f;

    private CancellationTokenSource? delayCancellation;

    /// <summary>The current mode, or null while none is open.</summary>
    public static ManagerModeBase? Instance
    {
        get => Singleton.Of<CurrentModeHolder>().Mode;
        private set => Singleton.Of<CurrentModeHolder>().Mode = value;
    }

    public abstract GameplayMode GameplayMode { get; }

    /// <summary>The ends of the road, or null if it is endless.</summary>
    public (float Left, float Right)? RoadEnds { get; set; }

    /// <summary>The subscriptions that end when the mode closes.</summary>
    protected List<ISubscription> Subscriptions { get; } = [];

    /// <summary>Prepares the mode. The task ends when it can be played.</summary>
    public virtual Task OnOpenModeAsync()
    {
        SetUpCamera();
        SubscribeToFight();
        return Task.CompletedTask;
    }

    /// <summary>Removes all fighters and everything else that belongs to the mode.</summary>
    public virtual void OnCloseMode() => CleanUp();

    /// <summary>Releases what the base class uses. Also called when a mode's own closing has failed.</summary>
    internal void CleanUp()
    {
        CancelDelay();
        CallOffFight();
        Game.Sound.StopAll();
        Subscriptions.UnsubscribeAll();
        CloseScreen();
        ClearAllEnemies();
        Player?.DeSpawnCharacter();
        Player = null;
        WorldMessenger.Pub(default(DeSpawnAllCharacter));
    }

    /// <summary>
    /// Waits for some seconds. A mode has only one such wait at a time: a new call cancels the previous wait, and the code
    /// that awaits it doesn't continue.
    /// </summary>
    public Task DelayTime(double seconds, bool ignoreTimeScale = false)
    {
        ThrowIfClosed();
        CancelDelay();
        delayCancellation = new CancellationTokenSource();
        return GameTask.Delay(seconds, delayCancellation.Token, ignoreTimeScale);
    }

    /// <summary>
    /// Sets the camera to its normal view. Game modes without a road override this to leave the camera as it is.
    /// </summary>
    protected virtual void SetUpCamera()
    {
        GameplayCamera.ResetSizeCamera();
        GameplayCamera.StopConstantShake();
        SetOffSetXCamera();
    }

    /// <summary>Sets how far the camera looks to the right of the hero in this mode.</summary>
    protected void SetOffSetXCamera() => GameplayCamera.LookAhead(
        GameplayMode is GameplayMode.campaign or GameplayMode.trait_dungeon or GameplayMode.event_angry_giant ? 0 : LookAheadShare);

    protected override void Created() => Instance = this;

    protected override void Destroyed()
    {
        if (Instance == this)
        {
            Instance = null;
        }
    }

    private void CancelDelay()
    {
        delayCancellation?.Cancel();
        delayCancellation = null;
    }

    private sealed class CurrentModeHolder
    {
        public ManagerModeBase? Mode { get; set; }
    }
}
