namespace Character;

/// <summary>The motions of a pet. After a shot it looks where it went.</summary>
public sealed class PetSpineBridge(FigureVisual visual, BattleCueCsv[] cues) : CharacterSpineBridge(visual, cues)
{
    private const string Shot = "shoot";
    private bool isRunning;

    /// <summary>Lets it run after its hero, or stand.</summary>
    public void KeepUp(bool runs)
    {
        if (isRunning != runs)
        {
            isRunning = runs;
            if (CharacterBridge.CharacterStateController.CurrentState.CharacterStateType == CharacterStateType.Idle)
            {
                PlayIdle();
            }
        }
    }

    public override void PlayIdle()
    {
        var motion = isRunning ? "run" : "idle";
        if (Figure.Shows(Shot))
        {
            Figure.Queue(motion);
        }
        else
        {
            Keep(motion);
        }
    }

    public void PlayAttack() => Play(Shot);
}
