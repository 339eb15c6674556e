using Gameplay;

namespace Character;

/// <summary>The state of a hero that dashes at an enemy. The camera follows more closely meanwhile.</summary>
public sealed class PlayerDashState : MovingState
{
    public override CharacterStateType CharacterStateType => CharacterStateType.Dash;

    public override void EnterBehaviour(CharacterState fromState)
    {
        Spine.PlayDash();
        GamePlayHelper.ShowEffect("effects/dust_puff", CharacterBridge, CharacterBridge.Object.Position);
        GameplayCamera.FollowClosely(true);
    }

    public override void UpdateBehaviour(float dt) =>
        Moving(((PlayerBehaviour)CharacterBridge.CharacterBehaviour).DashSpeed, dt);

    public override void ExitBehaviour(CharacterState toState) => GameplayCamera.FollowClosely(false);
}
