namespace Character;

/// <summary>
/// The animations of a pet. The attack animation plays to its end, even if the pet's attack state ends before.
/// </summary>
public sealed class PetSpineBridge(FigureVisual visual, BattleCueCsv[] cues) : CharacterSpineBridge(visual, cues)
{
    private const string AttackMotion = "shoot";
    private bool isRunning;

    /// <summary>Sets whether the pet runs after its hero or stands.</summary>
    public void SetRunning(bool shouldRun)
    {
        if (isRunning != shouldRun)
        {
            isRunning = shouldRun;
            if (CharacterBridge.CharacterStateController.CurrentState.CharacterStateType == CharacterStateType.Idle)
            {
                PlayIdle();
            }
        }
    }

    public override void PlayIdle()
    {
        var motion = isRunning ? "run" : "idle";
        if (Figure.IsShowing(AttackMotion))
        {
            Figure.Queue(motion);
        }
        else
        {
            EnsurePlaying(motion);
        }
    }

    public void PlayAttack() => Play(AttackMotion);
}
