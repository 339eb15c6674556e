using Effect;
using Gameplay.Mode;

namespace Character;

/// <summary>The AI of a fighter: chooses its target, and whether to approach or to attack.</summary>
public abstract class CharacterBehaviour : CharacterPart
{
    private const float MaxSkillReach = 3;
    private const float MaxTargetDistance = 1000;
    private readonly List<EffectData> attackRangeEffects = [];
    private float baseAttackDistance;
    private CharacterBridge? enemy;
    private int enemyId;

    /// <summary>The enemy that this fighter targets, or null once that enemy was removed from the battle.</summary>
    public CharacterBridge? Enemy
    {
        get => enemy is not null && enemy.InstanceId == enemyId && enemyId != 0 ? enemy : null;
        protected set => (enemy, enemyId) = (value, value?.InstanceId ?? 0);
    }

    /// <summary>The attack range in units of the world.</summary>
    public float AttackDistance { get; private set; }

    /// <summary>A point in front of the fighter, within its attack range, at which some skills take effect.</summary>
    public Vector2 PositionWithMaxAttackRange
    {
        get
        {
            var reach = Math.Min(AttackDistance, MaxSkillReach);
            var offset = CharacterBridge.CharacterSpineBridge.Figure.FacesLeft ? -reach : reach;
            return Object.WorldPosition + new Vector2(offset, 0);
        }
    }

    /// <summary>Whether the fight is over, so that the fighter stops acting.</summary>
    public bool IsFightOver { get; set; }

    /// <summary>Resets the values of the last fight when the fighter is spawned again from its pool.</summary>
    public virtual void InitData()
    {
        IsFightOver = false;
        Enemy = null;
        attackRangeEffects.Clear();
    }

    /// <summary>Sets the fighter's intentions. Called at each physics step until the fight is over.</summary>
    public abstract void CalculateAction(float dt);

    /// <summary>Returns the walking speed in units of the world per second, with lasting bonuses.</summary>
    public abstract float GetBaseMoveSpeed();

    public bool CheckIfCurrentEnemyInRange() => Enemy is { } target && CheckIfInRange(target, AttackDistance);

    /// <summary>Called when a timed effect on the attack range begins or ends.</summary>
    public void OnAttackRangeEffect(EffectData effect, bool isActive)
    {
        if (isActive)
        {
            attackRangeEffects.Add(effect);
        }
        else
        {
            attackRangeEffects.Remove(effect);
        }

        SetAttackDistance(baseAttackDistance);
    }

    /// <summary>Whether another fighter is within a horizontal distance, which large bodies extend.</summary>
    public bool CheckIfInRange(CharacterBridge target, float distance) =>
        MathF.Abs(target.Object.Position.X - Object.Position.X) <= distance + target.ExtraReach + CharacterBridge.ExtraReach;

    /// <summary>Whether an enemy is dead, or will be once the hits that are on their way have landed.</summary>
    protected static bool IsDeadOrDying(CharacterBridge enemy) =>
        enemy.CharacterStatsBridge.IsDead() || enemy.CharacterDamageBridge.IsPredictDead();

    /// <summary>Targets the nearest enemy that isn't dead or about to die.</summary>
    protected void TargetNearestEnemy()
    {
        Enemy = null;
        if (ManagerModeBase.Instance is not { } mode)
        {
            return;
        }

        var minDistanceSquared = MaxTargetDistance * MaxTargetDistance;
        foreach (var enemy in mode.AliveEnemies.Values)
        {
            var distanceSquared = (enemy.Object.GroundPosition - Object.GroundPosition).LengthSquared();
            if (distanceSquared <= minDistanceSquared && !IsDeadOrDying(enemy))
            {
                (Enemy, minDistanceSquared) = (enemy, distanceSquared);
            }
        }
    }

    protected void SetAttackDistance(float distance)
    {
        baseAttackDistance = distance;
        AttackDistance = EffectHelper.CalculateEffectValue(distance, attackRangeEffects);
    }
}
