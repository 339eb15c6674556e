using Gameplay.Mode;

namespace Character;

/// <summary>Stands and waits for what comes next. While a boss makes its entrance, nobody does anything.</summary>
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
