using Gameplay.Mode;

namespace Character;

/// <summary>The state of a fighter that stands and waits. It can't end while a boss makes its entrance.</summary>
public sealed class IdleState : CharacterState
{
    public override CharacterStateType CharacterStateType => CharacterStateType.Idle;

    public override void EnterBehaviour(CharacterState fromState) => Spine.PlayIdle();

    public override void CheckExitTransition()
    {
        if (ManagerModeBase.Instance is not { IsSpawningBoss: true })
        {
            base.CheckExitTransition();
        }
    }
}
