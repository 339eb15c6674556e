namespace Character;

/// <summary>The state of a fighter that walks along the road.</summary>
public class MovingState : CharacterState
{
    public override CharacterStateType CharacterStateType => CharacterStateType.Run;

    public override void EnterBehaviour(CharacterState fromState) => Spine.PlayRun();

    public override void UpdateBehaviour(float dt) => Moving(Controller.MoveSpeed, dt);

    /// <summary>
    /// Moves the fighter in the direction it wants to go. The speed is in units of the world per second.
    /// </summary>
    protected void Moving(float speed, float dt) =>
        CharacterBridge.Object.Position += new Vector2(Actions.Movement * speed * dt, 0);
}
