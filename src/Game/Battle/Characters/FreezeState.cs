namespace Character;

/// <summary>The state of a fighter that is frozen, together with its animation.</summary>
public sealed class FreezeState : CharacterState
{
    public override CharacterStateType CharacterStateType => CharacterStateType.Freeze;

    public override bool CanTurn => false;

    public override void EnterBehaviour(CharacterState fromState) => Spine.Figure.Speed = 0;

    public override void ExitBehaviour(CharacterState toState) => Spine.Figure.Speed = 1;
}
