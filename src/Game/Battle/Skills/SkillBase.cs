using Character;
using Gameplay;
using Gameplay.Mode;
using Gameplay.Mode.Message;
using Player.Message;
using Pool;

namespace Skill;

/// <summary>The object that plays one cast of a skill. It is pooled.</summary>
/// <remarks>
/// To cast a skill, take it from its pool, call <see cref="InitData"/>, check <see cref="CanActiveSkill"/>, and call
/// <see cref="EnterStatus"/>. <see cref="PublishExit"/> is called exactly once for each cast, however it ends.
/// </remarks>
public abstract class SkillBase : Component, IPhysicsStep
{
    /// <summary>How slowly skills follow the hero: the lag of <see cref="SceneObjectExtension.Follow"/>.</summary>
    protected const float FollowTime = 0.5f;

    private readonly Action finishCast;
    private readonly Action playSound;
    private readonly string sound;
    private CastTimer castTimer;

    /// <param name="skillId">The skill.</param>
    /// <param name="sound">The family of sounds for its beginning; null for that of its id, such as skill_114.</param>
    protected SkillBase(int skillId, string? sound = null)
    {
        SkillId = skillId;
        this.sound = sound ?? $"skill_{skillId}";
        finishCast = FinishCast;
        playSound = () => GamePlayHelper.PlaySound(this.sound);
    }

    public int SkillId { get; }

    /// <summary>The damage, duration and other values of the skill for the current cast.</summary>
    public SkillEffectDataMessage SkillData { get; private set; }

    /// <summary>Whether a cast has begun and its object is still in use, also during its last animation.</summary>
    public bool StatusStarted { get; private set; }

    /// <summary>Whether the cast has ended. Its object may still be visible.</summary>
    public bool StatusExited { get; private set; }

    /// <summary>The hero who casts the skill, or null if there is no hero.</summary>
    public CharacterBridge? OwnerOrNull { get; private set; }

    /// <summary>The hero who casts the skill. Only use it during a cast.</summary>
    protected CharacterBridge Owner => OwnerOrNull!;

    /// <summary>1 while the hero looks to the right, -1 while it looks to the left.</summary>
    protected int FacingDirection => Owner.CharacterSpineBridge.Figure.FacesLeft ? -1 : 1;

    /// <summary>The hero's target, or null if it is out of range.</summary>
    protected CharacterBridge? EnemyInRange =>
        Owner.CharacterBehaviour.CheckIfCurrentEnemyInRange() ? Owner.CharacterBehaviour.Enemy : null;

    /// <summary>Seconds for which the object stays after the cast has ended, to play its last animation.</summary>
    protected virtual float ExitDuration => 0;

    private bool IsRunning => StatusStarted && !StatusExited;

    public void InitData(SkillEffectDataMessage data) => SkillData = data;

    public float GetCooldownTime() => SkillData.SkillCooldown;

    /// <summary>Whether a hero can cast the skill now. Can also be called while the object is in its pool.</summary>
    public bool CanActiveSkill()
    {
        if (!IsRunning)
        {
            OwnerOrNull = ManagerModeBase.Instance?.Player;
        }

        return OwnerOrNull is { IsEnabled: true } owner && !owner.CharacterStatsBridge.IsDead() &&
            owner.CharacterStateController.CurrentState.CharacterStateType != CharacterStateType.Appear && IsReady();
    }

    /// <summary>Begins the cast.</summary>
    public virtual void EnterStatus()
    {
        castTimer.Begin(SkillData);
        SetInterval();
        StatusStarted = true;
        StatusExited = false;
        if (sound.Length > 0)
        {
            After(Singleton.Of<HitSounds>().GetSkillSoundDelay(), playSound, realTime: true);
        }
    }

    /// <summary>Ends the cast. <see cref="PublishExit"/> follows after <see cref="ExitDuration"/>.</summary>
    public void ExitStatus()
    {
        if (!IsRunning)
        {
            return;
        }

        EndEffects();
        if (ExitDuration > 0)
        {
            After(ExitDuration, finishCast);
        }
        else
        {
            FinishCast();
        }
    }

    public void DeSpawnSkill() => SingleBehaviour.Of<PoolService>().DeSpawn(Object);

    void IPhysicsStep.PhysicsStep()
    {
        if (!IsRunning)
        {
            return;
        }

        castTimer.Advance(Clock.StepSeconds);
        UpdateStatus(Clock.StepSeconds);
        if (castTimer.AdvanceInterval(Clock.StepSeconds))
        {
            SetInterval();
            OnIntervalTrigger();
        }

        if (castTimer.IsOver)
        {
            ExitStatus();
        }
    }

    protected override void Created()
    {
        WorldMessenger.Sub<SkillRemoveAllActiveObjectMessage>(OnForceRemoveActiveSkill).AddTo(this);
        WorldMessenger.Sub<ChangeHeroMessage>(OnHeroChange).AddTo(this);
    }

    protected override void Disabled()
    {
        if (IsAlive)
        {
            FinishCast();
        }
    }

    /// <summary>Called when all skills have to leave the scene. Ends the cast without a last animation.</summary>
    protected virtual void OnForceRemoveActiveSkill() => FinishCast();

    /// <summary>Whether the hero can cast this skill now, for example because an enemy is in range.</summary>
    protected virtual bool IsReady() => true;

    /// <summary>Called at each physics step of a cast.</summary>
    protected virtual void UpdateStatus(float dt)
    {
    }

    /// <summary>Sets the time until the next call of <see cref="OnIntervalTrigger"/>.</summary>
    protected virtual void SetInterval() => castTimer.IntervalDuration = SkillData.SkillInterval;

    /// <summary>Called during a cast, each time that the skill's interval is over.</summary>
    protected virtual void OnIntervalTrigger()
    {
    }

    /// <summary>Called when the cast ends, to remove everything that belongs to it.</summary>
    protected virtual void OnExit()
    {
    }

    /// <summary>Announces that the cast is over, so that its cooldown begins.</summary>
    protected virtual void PublishExit() => MessengerExtension.Pub(MessageId.skill_exit, SkillId);

    /// <summary>Sets the next interval for skills whose table value is a rate per second, not a duration.</summary>
    protected void SetIntervalFromRate() => castTimer.IntervalDuration = 1 / SkillData.SkillInterval;

    protected void TriggerEffectForSelf() => SkillData.TriggerEffectForSelf(Owner);

    /// <inheritdoc cref="SkillCasting.LoadDamage(SkillEffectDataMessage, CharacterBridge, CharacterBridge?)"/>
    protected DamageTransfer LoadDamage(CharacterBridge? target) => SkillData.LoadDamage(Owner, target);

    /// <inheritdoc cref="SkillCasting.LoadDamage(SkillEffectDataMessage, CharacterBridge)"/>
    protected DamageTransfer LoadDamage() => SkillData.LoadDamage(Owner);

    /// <summary>Shows a visual effect that moves with the skill until it is finished.</summary>
    /// <param name="drawing">The drawing.</param>
    /// <param name="offset">The position relative to the skill.</param>
    /// <param name="size">Scale of the drawing.</param>
    /// <param name="direction">The direction in degrees clockwise from ahead; null for that of the drawing.</param>
    protected EffectVisualHandle ShowLoopingEffect(string drawing, Vector2 offset = default, float size = 1, float? direction = null)
    {
        if (!Game.Options.Draws)
        {
            return default;
        }

        var effect = EffectVisual.Show(Object, drawing, offset);
        effect.Object.Scale = new Vector2(size);
        effect.Direction = direction ?? effect.DrawnDirection;
        return new EffectVisualHandle(effect);
    }

    /// <summary>Summons a creature that moves with the skill until it is told to leave.</summary>
    /// <param name="key">The key to spawn it.</param>
    /// <param name="offset">The position relative to the skill.</param>
    /// <param name="size">Scale of the drawing.</param>
    internal Summon SpawnSummon(string key, Vector2 offset = default, float size = 1)
    {
        var summon = SingleBehaviour.Of<PoolService>().Spawn(key)!;
        Object.Add(summon);
        (summon.Position, summon.Scale) = (offset, new Vector2(size));
        return summon.Get<Summon>()!;
    }

    /// <summary>Shoots a projectile at a fighter, from a position relative to the skill.</summary>
    internal void ShootAt(CharacterBridge target, string bullet, Vector2 from) =>
        GamePlayHelper.Shoot(bullet, LoadDamage(target), Vector2.Transform(from, Object.WorldMatrix));

    /// <summary>Moves the skill to a position beside the hero at once, and turns it in the hero's direction.</summary>
    protected void StandBeside(Vector2 offset)
    {
        TurnLikeHero();
        Object.Position = GetPositionBesideOwner(offset);
    }

    /// <summary>Moves the skill toward a position beside the hero, with a lag.</summary>
    protected void FollowBeside(Vector2 offset, float dt)
    {
        TurnLikeHero();
        Object.Follow(GetPositionBesideOwner(offset), dt, FollowTime);
    }

    /// <summary>Returns the position of an offset from the hero. Positive X is where the hero looks.</summary>
    protected Vector2 GetPositionBesideOwner(Vector2 offset) => Owner.Object.Position + (offset * new Vector2(FacingDirection, 1));

    private void TurnLikeHero() => Object.Scale = new Vector2(FacingDirection, 1);

    private void OnHeroChange()
    {
        if (!IsRunning || ManagerModeBase.Instance is not { } mode)
        {
            return;
        }

        OwnerOrNull = mode.Player;
        if (OwnerOrNull is null)
        {
            ExitStatus();
        }
    }

    // Ends everything that the cast does. Its object may stay for a last animation.
    private void EndEffects()
    {
        StatusExited = true;
        OnExit();
    }

    // Announces the end of the cast, and returns its object to the pool.
    private void FinishCast()
    {
        if (!StatusStarted)
        {
            return;
        }

        if (!StatusExited)
        {
            EndEffects();
        }

        StatusStarted = false;
        PublishExit();
        DeSpawnSkill();
    }
}
