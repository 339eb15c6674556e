using Gameplay;
using Gameplay.Mode;
using Skill;

namespace Character;

/// <summary>The state of a hero that casts its own skill. However the cast ends, OnExit cleans up.</summary>
/// <remarks>
/// The duration of a cast counts from <see cref="EnterStatus"/> on, even while the hero can't begin it yet. If there is
/// no target when the hero can begin, the cast is lost.
/// </remarks>
public abstract class PlayerSkillState : CharacterState
{
    private const float DISTANCE_TO_USE_SKILL = 15;
    private const int AllHeroesId = -1;
    private readonly Action exitStatus;
    private CastTimer castTimer;
    private bool isRunning;

    protected PlayerSkillState() => exitStatus = ExitStatus;

    public override CharacterStateType CharacterStateType => CharacterStateType.Skill;

    public override bool CanTurn => false;

    /// <summary>The damage, duration and other values of the skill for the current cast.</summary>
    protected SkillEffectDataMessage SkillData { get; private set; }

    /// <summary>1 while the hero looks to the right, -1 while it looks to the left.</summary>
    protected int FacingDirection => Spine.Figure.FacesLeft ? -1 : 1;

    /// <summary>
    /// The playback speed of a cast. It grows with the attack speed. Otherwise the normal attacks that a fast hero misses
    /// during the cast would deal more damage than the skill.
    /// </summary>
    protected float CastSpeed => MathF.Max(1, Stats.GetCurrentAttackSpeed());

    protected static bool HasEnemies => ManagerModeBase.Instance is { AliveEnemies.Count: > 0 };

    /// <summary>The hero's target.</summary>
    protected CharacterBridge? Enemy => CharacterBridge.CharacterBehaviour.Enemy;

    /// <summary>Whether the target is near enough for a skill that hits everything around.</summary>
    protected bool IsEnemyClose => GetDistance(Enemy) < DISTANCE_TO_USE_SKILL;

    /// <summary>Requests a cast. It begins when the hero is free.</summary>
    public void EnterStatus(SkillEffectDataMessage data)
    {
        SkillData = data;
        castTimer.Begin(data);
        isRunning = true;
        Actions.Skill = true;
    }

    /// <summary>Advances the time of the cast.</summary>
    public void Step(float dt)
    {
        if (!isRunning)
        {
            return;
        }

        castTimer.Advance(dt);
        if (castTimer.AdvanceInterval(dt))
        {
            castTimer.IntervalDuration = SkillData.SkillInterval / CastSpeed;
            OnIntervalTrigger();
        }

        if (castTimer.IsOver || Stats.IsDead())
        {
            ExitStatus();
        }
    }

    public override void SetCharacterBridge(CharacterBridge bridge)
    {
        base.SetCharacterBridge(bridge);
        MessengerExtension.Sub(bridge, MessageId.hero_skill_force_end, hero =>
        {
            if (hero.Equals(AllHeroesId) || hero.Equals(bridge.HeroId))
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

        // Clears what is left of the last cast's interval, which would delay the first hit of this cast.
        castTimer.IntervalDuration = 0;

        // The last attack may have ended with a new target on the other side.
        ((PlayerBehaviour)CharacterBridge.CharacterBehaviour).FlipX();
        Begin();
    }

    public override void ExitBehaviour(CharacterState toState) => ExitStatus();

    protected override void ChooseNextState()
    {
        if (!Actions.Skill)
        {
            Controller.EnqueueTransition(CharacterStateType.Idle);
        }
    }

    /// <summary>Whether the cast can begin. Most skills need a target.</summary>
    protected abstract bool CanBegin();

    /// <summary>Called when the hero begins the cast.</summary>
    protected abstract void Begin();

    /// <summary>Called each time that the skill's interval is over, even before the hero can begin the cast.</summary>
    protected virtual void OnIntervalTrigger()
    {
    }

    /// <summary>Called when the cast ends, to remove everything that belongs to it.</summary>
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

    /// <summary>Plays an animation at the speed of the cast.</summary>
    protected MotionRun Play(string motion) => Spine.Play(motion, CastSpeed);

    /// <summary>Plays an animation, and ends the cast when the animation has ended.</summary>
    protected void PlayAndExit(string motion) => Play(motion).OnEnd(exitStatus);

    protected bool IsNear(CharacterBridge? enemy, float distance) => GetDistance(enemy) <= distance;

    /// <summary>Returns the position of an offset from the hero. Positive X is where the hero looks.</summary>
    protected Vector2 GetPositionBeside(Vector2 offset) => CharacterBridge.Object.Position + (offset * new Vector2(FacingDirection, 1));

    /// <inheritdoc cref="SkillCasting.LoadDamage(SkillEffectDataMessage, CharacterBridge)"/>
    protected DamageTransfer LoadDamage() => SkillData.LoadDamage(CharacterBridge);

    /// <summary>Creates an explosion at an offset from the hero.</summary>
    protected void CreateExplosion(string blast, DamageTransfer hit, Vector2 offset = default) =>
        GamePlayHelper.CreateExplosion(blast, hit, GetPositionBeside(offset), CharacterBridge.Object.Depth);

    /// <summary>Shows a visual effect on the hero until <see cref="EffectVisualHandle.Finish"/> is called.</summary>
    protected EffectVisualHandle ShowLoopingEffect(string effect, Vector2 offset = default)
    {
        if (!Game.Current.Options.Draws)
        {
            return default;
        }

        var scale = new Vector2(FacingDirection, 1);
        var visual = EffectVisual.Show(CharacterBridge.Object, effect, offset * scale);
        visual.Object.Scale = scale;
        return new EffectVisualHandle(visual);
    }

    private float GetDistance(CharacterBridge? enemy) => enemy is null
        ? float.PositiveInfinity
        : MathF.Abs(enemy.Object.Position.X - CharacterBridge.Object.Position.X);
}
