using Gameplay;
using Gameplay.Mode;
using Skill;

namespace Character;

/// <summary>A hero casts its own skill. However the cast ends, nothing of it stays behind.</summary>
/// <remarks>
/// Time passes for a cast from the moment it begins, whether or not the hero is free for it yet. If the hero then finds
/// that there is nothing to do, the cast is used up.
/// </remarks>
public abstract class PlayerSkillState : CharacterState
{
    private const float DISTANCE_TO_USE_SKILL = 15;
    private const int EveryHero = -1;
    private readonly Action end;
    private SkillTime time;
    private bool isRunning;

    protected PlayerSkillState() => end = ExitStatus;

    public override CharacterStateType CharacterStateType => CharacterStateType.Skill;

    public override bool CanTurn => false;

    /// <summary>The numbers of the present cast.</summary>
    protected SkillEffectDataMessage SkillData { get; private set; }

    /// <summary>1 while the hero looks to the right, -1 while it looks to the left.</summary>
    protected int Facing => Spine.Figure.FacesLeft ? -1 : 1;

    /// <summary>How fast the hero casts: as fast as it strikes, so that a cast never costs more blows than it is worth.</summary>
    protected float CastSpeed => MathF.Max(1, Stats.GetCurrentAttackSpeed());

    protected static bool HasEnemies => ManagerModeBase.Instance is { AliveEnemies.Count: > 0 };

    /// <summary>Whom the hero fights.</summary>
    protected CharacterBridge? Enemy => CharacterBridge.CharacterBehaviour.Enemy;

    /// <summary>Whether that one is so close that a wide blow makes sense.</summary>
    protected bool IsEnemyClose => GetDistance(Enemy) < DISTANCE_TO_USE_SKILL;

    /// <summary>Begins a cast.</summary>
    public void EnterStatus(SkillEffectDataMessage data)
    {
        SkillData = data;
        time.Begin(data);
        isRunning = true;
        Actions.Skill = true;
    }

    /// <summary>Lets time pass for the cast.</summary>
    public void Step(float dt)
    {
        if (!isRunning)
        {
            return;
        }

        time.Pass(dt);
        if (time.IsDue(dt))
        {
            time.IntervalDuration = SkillData.SkillInterval / CastSpeed;
            OnIntervalTrigger();
        }

        if (time.IsOver || Stats.IsDead())
        {
            ExitStatus();
        }
    }

    public override void SetCharacterBridge(CharacterBridge bridge)
    {
        base.SetCharacterBridge(bridge);
        MessengerExtension.Sub(bridge, MessageId.hero_skill_force_end, hero =>
        {
            if (hero.Equals(EveryHero) || hero.Equals(bridge.HeroId))
            {
                ExitStatus();
            }
        });
    }

    public sealed override bool CheckEnterTransition()
    {
        if (isRunning && CanBegin())
        {
            return true;
        }

        ExitStatus();
        return false;
    }

    public override void EnterBehaviour(CharacterState fromState)
    {
        GamePlayHelper.PlayHeroSound(CharacterBridge.HeroId, "skill");

        // What was left to wait in the last cast is none of this one's business.
        time.IntervalDuration = 0;
        Begin();
    }

    public override void ExitBehaviour(CharacterState toState) => ExitStatus();

    protected override void ChooseNext()
    {
        if (!Actions.Skill)
        {
            Controller.EnqueueTransition(CharacterStateType.Idle);
        }
    }

    /// <summary>Whether there is something to cast it for.</summary>
    protected abstract bool CanBegin();

    /// <summary>The hero is free: it begins to move.</summary>
    protected abstract void Begin();

    /// <summary>Works.</summary>
    protected virtual void OnIntervalTrigger()
    {
    }

    /// <summary>Takes back what must not outlast the cast.</summary>
    protected virtual void OnExit()
    {
    }

    /// <summary>Ends the cast.</summary>
    protected void ExitStatus()
    {
        if (isRunning)
        {
            isRunning = false;
            Actions.Skill = false;
            OnExit();
            MessengerExtension.Pub(MessageId.hero_skill_exit, CharacterBridge.HeroId);
        }
    }

    /// <summary>Plays a motion of the cast.</summary>
    protected MotionRun Play(string motion) => Spine.Play(motion, CastSpeed);

    /// <summary>Plays the motion with which the cast ends.</summary>
    protected void PlayToEnd(string motion) => Play(motion).OnEnd(end);

    protected bool IsNear(CharacterBridge? enemy, float distance) => GetDistance(enemy) <= distance;

    /// <summary>A place beside the hero, seen in the direction in which it looks.</summary>
    protected Vector2 Beside(Vector2 place) => CharacterBridge.Object.Position + (place * new Vector2(Facing, 1));

    /// <inheritdoc cref="SkillCasting.LoadDamage(SkillEffectDataMessage, CharacterBridge)"/>
    protected DamageTransfer LoadDamage() => SkillData.LoadDamage(CharacterBridge);

    /// <summary>Lets something burst beside the hero.</summary>
    protected void Blast(string blast, DamageTransfer hit, Vector2 place = default) =>
        GamePlayHelper.Blast(blast, hit, Beside(place), CharacterBridge.Object.Depth);

    /// <summary>Shows something on the hero that stays until it is told to end.</summary>
    protected LastingEffect ShowLasting(string effect, Vector2 place = default)
    {
        if (!Game.Current.Options.Draws)
        {
            return default;
        }

        var side = new Vector2(Facing, 1);
        var shown = EffectVisual.Show(CharacterBridge.Object, effect, place * side);
        shown.Object.Scale = side;
        return new LastingEffect(shown);
    }

    private float GetDistance(CharacterBridge? enemy) => enemy is null
        ? float.PositiveInfinity
        : MathF.Abs(enemy.Object.Position.X - CharacterBridge.Object.Position.X);
}
