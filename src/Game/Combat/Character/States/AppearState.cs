/*
 * Plays a motion once and then asks for the idle state. The end of the motion only sets a flag,
 * which ChooseNext reads.
 */
namespace Character;

/// <summary>Comes into the world.</summary>
/// <param name="motion">How it does that.</param>
public sealed class AppearState(string motion = "appear") : CharacterState
{
    private Action? onEnd;
    private bool endAppear;

    public override CharacterStateType CharacterStateType => CharacterStateType.Appear;

    public override void EnterBehaviour(CharacterState fromState)
    {
        // Without this reset, a second entry would end at once.
        endAppear = false;
        Spine.Play(motion).OnEnd(onEnd ??= () => endAppear = true);
    }

    protected override void ChooseNext()
    {
        if (endAppear)
        {
            Controller.EnqueueTransition(CharacterStateType.Idle);
        }
    }
}
