using Gameplay;

namespace Character;

/// <summary>The attack of a pet: one projectile, then a pause that depends on its attack speed.</summary>
/// <param name="bullet">The kind of projectile.</param>
public sealed class PetRangeAttackState(string bullet) : CharacterState
{
    private double lastShotTime;
    private bool isAttackOver;

    public override CharacterStateType CharacterStateType => CharacterStateType.Attack;

    private static double Now => Game.Current.Clock.Time;

    public override void InitData() => lastShotTime = double.NegativeInfinity;

    public override bool CheckEnterTransition() =>
        Now >= lastShotTime + (1 / Stats.GetCurrentAttackSpeed()) && CharacterBridge.CharacterBehaviour.Enemy is not null;

    public override void EnterBehaviour(CharacterState fromState)
    {
        isAttackOver = false;
        ((PetSpineBridge)Spine).PlayAttack();
    }

    public override void OnAnimationEvent(string name)
    {
        if (name != CharacterSpineBridge.AttackEvent)
        {
            return;
        }

        isAttackOver = true;
        if (CharacterBridge.CharacterBehaviour.Enemy is { } enemy)
        {
            var damage = Stats.GetAttackCalculated(out var isCritical);
            GamePlayHelper.Shoot(bullet, new DamageTransfer(damage, isCritical, CharacterBridge, enemy));
        }
    }

    public override void ExitBehaviour(CharacterState toState) => lastShotTime = Now;

    protected override void ChooseNextState()
    {
        if (isAttackOver)
        {
            Controller.EnqueueTransition(CharacterStateType.Idle);
        }
    }
}
