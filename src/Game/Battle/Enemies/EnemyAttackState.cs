using Character;

namespace Enemy;

/// <summary>The state of an enemy that attacks the hero. The attack speed sets the time between two attacks.</summary>
public abstract class EnemyAttackState : CharacterState
{
    private Action? onEnd;
    private double lastHitTime;

    public override CharacterStateType CharacterStateType => CharacterStateType.Attack;

    public override bool CanTurn => false;

    /// <summary>Whether this attack is over.</summary>
    protected bool EndAttack { get; set; }

    private static double Now => Game.Current.Clock.Time;

    public override void InitData() => lastHitTime = double.NegativeInfinity;

    public override bool CheckEnterTransition() => Now >= lastHitTime + (1 / Stats.GetCurrentAttackSpeed());

    public override void EnterBehaviour(CharacterState fromState)
    {
        var attackCount = Spine.GetTotalAttack();
        EndAttack = attackCount == 0;
        if (!EndAttack)
        {
            Spine.PlayAttackByIndex(Game.Current.Random.Next(attackCount), speed: 1).OnEnd(onEnd ??= () => EndAttack = true);
        }
    }

    public override void OnAnimationEvent(string name)
    {
        if (name == CharacterSpineBridge.AttackEvent && CharacterBridge.CharacterBehaviour.Enemy is { } hero)
        {
            lastHitTime = Now;
            Strike(new DamageTransfer(Stats.GetCurrentAttack(), IsCritical: false, CharacterBridge, hero));
        }
    }

    /// <summary>Deals the damage, or shoots the projectile that does.</summary>
    protected abstract void Strike(DamageTransfer hit);

    protected override void ChooseNextState()
    {
        if (EndAttack)
        {
            Controller.EnqueueTransition(CharacterStateType.Idle);
        }
    }
}
