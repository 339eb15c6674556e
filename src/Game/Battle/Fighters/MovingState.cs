namespace Character;

/// <summary>Walks along the road.</summary>
public class MovingState : CharacterState
{
    public override CharacterStateType CharacterStateType => CharacterStateType.Run;

    public override void EnterBehaviour(CharacterState fromState) => Spine.PlayRun();

    public override void UpdateBehaviour(float dt) => Moving(Controller.MoveSpeed, dt);

    /// <summary>Goes where the fighter wants to, at so many units of the world a second.</summary>
    protected void Moving(float speed, float dt) =>
        CharacterBridge.Object.Position += new Vector2(Actions.Movement * speed * dt, 0);
}
