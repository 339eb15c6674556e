using Character.Message;

namespace Gameplay.Mode;

/// <summary>The root of a mode: it opens and closes its place, and knows who is in it.</summary>
public abstract partial class ManagerModeBase : Component
{
    /// <summary>How far ahead the hero of a dungeon looks.</summary>
    private const float LookAhead = 0.2f;

    private CancellationTokenSource? delay;

    /// <summary>The mode that was opened last; none before the first.</summary>
    public static ManagerModeBase? Instance
    {
        get => Singleton.Of<Holder>().Mode;
        private set => Singleton.Of<Holder>().Mode = value;
    }

    public abstract GameplayMode GameplayMode { get; }

    /// <summary>The ends of a road that has any.</summary>
    public (float Left, float Right)? Borders { get; set; }

    /// <summary>What this mode listens to while it is open.</summary>
    protected List<ISubscription> Subscriptions { get; } = [];

    /// <summary>Sets everything up. Ends when the mode can be played.</summary>
    public virtual Task OnOpenModeAsync()
    {
        SetUpCamera();
        ListenToFight();
        return Task.CompletedTask;
    }

    /// <summary>Sends everybody home.</summary>
    public virtual void OnCloseMode() => Leave();

    /// <summary>Frees all that every mode uses. Also called when a mode's own closing has failed.</summary>
    internal void Leave()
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
    /// Waits. A mode has one such wait at a time: a new one cancels the last, and what should have followed it.
    /// </summary>
    public Task DelayTime(double seconds, bool ignoreTimeScale = false)
    {
        StopIfClosed();
        CancelDelay();
        delay = new CancellationTokenSource();
        return GameTask.Delay(seconds, delay.Token, ignoreTimeScale);
    }

    /// <summary>Gives the camera its usual view. A mode without a road leaves it alone.</summary>
    protected virtual void SetUpCamera()
    {
        GameplayCamera.ResetSizeCamera();
        GameplayCamera.StopConstantShake();
        SetOffSetXCamera();
    }

    /// <summary>Looks ahead as far as this mode wants.</summary>
    protected void SetOffSetXCamera() => GameplayCamera.LookAhead(
        GameplayMode is GameplayMode.campaign or GameplayMode.trait_dungeon or GameplayMode.event_angry_giant ? 0 : LookAhead);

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
        delay?.Cancel();
        delay = null;
    }

    private sealed class Holder
    {
        public ManagerModeBase? Mode { get; set; }
    }
}
