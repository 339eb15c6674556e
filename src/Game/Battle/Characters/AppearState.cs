namespace Character;

/// <summary>The state of a fighter that has just been spawned and plays its "appear" animation.</summary>
public sealed class AppearState : CharacterState
{
    private Action? onEnd;
    private bool endAppear;

    public override CharacterStateType CharacterStateType => CharacterStateType.Appear;

    public override void EnterBehaviour(CharacterState fromState)
    {
        endAppear = false;
        Spine.Play("appear").OnEnd(onEnd ??= () => endAppear = true);
    }

    protected override void ChooseNext()
    {
        if (endAppear)
        {
            Controller.EnqueueTransition(CharacterStateType.Idle);
        }
    }
}
