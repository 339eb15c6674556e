/*
 * Runs the attack loop of a hero. OnNewAttack starts a random attack animation, whose attack event
 * leads through StartAttack to Strike, and whose end sets isAttackOver. ChooseNextState then
 * starts the next attack if Actions.Attack has been set again, or goes to idle. Damage is
 * therefore dealt at the moment of the event and not when the animation starts. Subclasses can
 * extend Strike and reuse LoadDamage and Hit.
 */
using Gameplay;

namespace Character;

/// <summary>The state of a hero that attacks, again and again while an enemy is in range.</summary>
/// <param name="attack">The hero's normal attack.</param>
public class PlayerAttackState(HeroAttackCsv attack) : CharacterState
{
    private Action? onEnd;
    private bool isAttackOver;

    public override CharacterStateType CharacterStateType => CharacterStateType.Attack;

    /// <summary>
    /// Keeps PlayerBehaviour from turning the hero at each update; this state calls FlipX itself
    /// when an attack starts and just before it strikes.
    /// </summary>
    public override bool CanTurn => false;

    protected PlayerBehaviour Behaviour => (PlayerBehaviour)CharacterBridge.CharacterBehaviour;

    public override bool CheckEnterTransition() => Behaviour.Enemy is not null;

    public override void EnterBehaviour(CharacterState fromState) => OnNewAttack();

    public override void OnAnimationEvent(string name)
    {
        if (name == CharacterSpineBridge.AttackEvent)
        {
            StartAttack(Stats.GetMultiShoot());
        }
    }

    protected override void ChooseNextState()
    {
        // A skill doesn't wait for the end of the attack animation, unlike the other two
        // transitions.
        if (Actions.Skill)
        {
            Controller.EnqueueTransition(CharacterStateType.Skill);
        }
        else if (isAttackOver && Actions.Attack)
        {
            OnNewAttack();
        }
        else if (isAttackOver)
        {
            Controller.EnqueueTransition(CharacterStateType.Idle);
        }
    }

    /// <summary>Deals one attack to its target, with the given number of hits or projectiles.</summary>
    protected virtual void Strike(CharacterBridge target, int numberShoot)
    {
        // Rolled once for the whole attack: with numberShoot at 3, three hits or projectiles carry
        // the same damage and are all critical or all not.
        var hit = LoadDamage(target);
        if (attack.Bullet.Length == 0)
        {
            Hit(target, hit, numberShoot);
            return;
        }

        for (var i = 0; i < numberShoot; i++)
        {
            GamePlayHelper.Shoot(attack.Bullet, hit, projectileIndex: i);
        }
    }

    protected void Hit(CharacterBridge target, DamageTransfer hit, int numberShoot)
    {
        // Shown once per call, however many hits follow.
        GamePlayHelper.ShowEffect(hit.IsCritical ? attack.Critical : attack.Impact, CharacterBridge, target.HitPosition);
        GamePlayHelper.ShowSparks(target, Spine.Figure.FacesLeft);
        for (var i = 0; i < numberShoot; i++)
        {
            target.CharacterDamageBridge.TakeDamage(hit);
        }
    }

    /// <summary>Rolls the damage of one hit on a target.</summary>
    protected DamageTransfer LoadDamage(CharacterBridge target)
    {
        var damage = Stats.GetAttackCalculated(out var isCritical);
        if (PlayerService.PlayerStatsService.IsCheatMaxDamage)
        {
            damage = new BigNumber(UnitType.Z, 999.99);
        }

        return new DamageTransfer(damage, isCritical, CharacterBridge, target) { IsHeroAttack = true };
    }

    private void OnNewAttack()
    {
        // Uses up the request, so another attack follows only if PlayerBehaviour finds an enemy in
        // range again.
        Actions.Attack = false;
        Behaviour.FlipX();
        // Without any attack animation no end callback would come, so the attack counts as over at
        // once and the state can be left.
        isAttackOver = Spine.GetTotalAttack() == 0;
        if (!isAttackOver)
        {
            Spine.PlayAttackByIndex(Game.Current.Random.Next(Spine.GetTotalAttack()), Stats.GetCurrentAttackSpeed())
                .OnEnd(onEnd ??= () => isAttackOver = true);
        }
    }

    private void StartAttack(int numberShoot)
    {
        // The target may have gone since the animation started. A replacement can be out of reach
        // or on the other side, hence the range check and the second turn below.
        if (Behaviour.Enemy is null)
        {
            Behaviour.FindEnemy();
        }

        if (Behaviour.Enemy is { } target && Behaviour.CheckIfCurrentEnemyInRange())
        {
            Behaviour.FlipX();
            GamePlayHelper.PlaySound(attack.Sound);
            Strike(target, numberShoot);
        }
    }
}
