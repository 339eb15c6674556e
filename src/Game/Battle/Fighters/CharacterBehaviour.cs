using Effect;
using Gameplay.Mode;

namespace Character;

/// <summary>Decides what a fighter wants: whom to fight, and whether to come near or to strike.</summary>
public abstract class CharacterBehaviour : CharacterPart
{
    private const float MostReachOfSkills = 3;
    private const float Farthest = 1000;
    private readonly List<EffectData> effects = [];
    private float attackDistance;
    private CharacterBridge? enemy;
    private int enemyId;

    /// <summary>Whom it fights; none once that one has left.</summary>
    public CharacterBridge? Enemy
    {
        get => enemy is not null && enemy.InstanceId == enemyId && enemyId != 0 ? enemy : null;
        protected set => (enemy, enemyId) = (value, value?.InstanceId ?? 0);
    }

    /// <summary>How far it reaches, in units of the world.</summary>
    public float AttackDistance { get; private set; }

    /// <summary>The point before it at which its skills work.</summary>
    public Vector2 PositionWithMaxAttackRange
    {
        get
        {
            var reach = Math.Min(AttackDistance, MostReachOfSkills);
            var way = CharacterBridge.CharacterSpineBridge.Figure.FacesLeft ? -reach : reach;
            return Object.WorldPosition + new Vector2(way, 0);
        }
    }

    /// <summary>Whether its fight is over: it wants nothing any more.</summary>
    public bool IsResting { get; set; }

    /// <summary>Begins a life.</summary>
    public virtual void InitData()
    {
        IsResting = false;
        Enemy = null;
        effects.Clear();
    }

    /// <summary>Decides, before each step of the fighter.</summary>
    public abstract void CalculateAction(float dt);

    /// <summary>How fast it walks, in units of the world a second, with lasting bonuses.</summary>
    public abstract float GetBaseMoveSpeed();

    public bool CheckIfCurrentEnemyInRange() => Enemy is { } target && CheckIfInRange(target, AttackDistance);

    /// <summary>An effect on its reach begins, or ends.</summary>
    public void OnAttackRangeEffect(EffectData effect, bool isActive)
    {
        if (isActive)
        {
            effects.Add(effect);
        }
        else
        {
            effects.Remove(effect);
        }

        SetAttackDistance(attackDistance);
    }

    /// <summary>Whether another fighter is so near along the road, however far toward the viewer it stands.</summary>
    public bool CheckIfInRange(CharacterBridge target, float distance) =>
        MathF.Abs(target.Object.Position.X - Object.Position.X) <= distance + target.Breadth + CharacterBridge.Breadth;

    /// <summary>Whether a foe will have fallen once all that is on its way has landed.</summary>
    protected static bool IsBeaten(CharacterBridge foe) =>
        foe.CharacterStatsBridge.IsDead() || foe.CharacterDamageBridge.IsPredictDead();

    /// <summary>Chooses the nearest foe that still has to be beaten.</summary>
    protected void ChooseNearest()
    {
        Enemy = null;
        if (ManagerModeBase.Instance is not { } mode)
        {
            return;
        }

        var best = Farthest * Farthest;
        foreach (var foe in mode.AliveEnemies.Values)
        {
            var distance = (foe.Object.Ground - Object.Ground).LengthSquared();
            if (distance <= best && !IsBeaten(foe))
            {
                (Enemy, best) = (foe, distance);
            }
        }
    }

    protected void SetAttackDistance(float distance)
    {
        attackDistance = distance;
        AttackDistance = EffectHelper.CalculateEffectValue(distance, effects);
    }
}
