namespace Character;

/// <summary>The state of a fighter that has just been spawned and plays its "appear" animation.</summary>
public sealed class AppearState : CharacterState
{
    private Action? onEnd;
    private bool isOver;

    public override CharacterStateType CharacterStateType => CharacterStateType.Appear;

    public override void EnterBehaviour(CharacterState fromState)
    {
        isOver = false;
        Spine.Play("appear").OnEnd(onEnd ??= () => isOver = true);
    }

    protected override void ChooseNextState()
    {
        if (isOver)
        {
            Controller.EnqueueTransition(CharacterStateType.Idle);
        }
    }
}
