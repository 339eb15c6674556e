using Character;
using Gameplay;
using Gameplay.Mode;
using Gameplay.Mode.Message;
using Player.Message;
using Pool;

namespace Skill;

/// <summary>A skill on the field. It lives for one cast, and then waits in its pool for the next.</summary>
/// <remarks>
/// Whoever casts it takes it from its pool, gives it its numbers, asks whether it can begin, and lets it begin. However it
/// ends, it tells so exactly once.
/// </remarks>
public abstract class SkillBase : Component, IPhysicsStep
{
    /// <summary>How long what keeps to the hero lags behind it.</summary>
    protected const float FollowTime = 0.5f;

    private readonly Action finish;
    private readonly Action speak;
    private readonly string sound;
    private SkillTime time;

    /// <param name="skillId">The skill.</param>
    /// <param name="sound">What is heard when it begins; if not given, the sound with its number, such as skill_114.</param>
    protected SkillBase(int skillId, string? sound = null)
    {
        SkillId = skillId;
        this.sound = sound ?? $"skill_{skillId}";
        finish = Finish;
        speak = () => GamePlayHelper.PlaySound(this.sound);
    }

    public int SkillId { get; }

    /// <summary>The numbers of the present cast.</summary>
    public SkillEffectDataMessage SkillData { get; private set; }

    /// <summary>Whether a cast is on the field, also while it takes its leave.</summary>
    public bool StatusStarted { get; private set; }

    /// <summary>Whether the cast does nothing more.</summary>
    public bool StatusExited { get; private set; }

    /// <summary>The hero who has cast it; none while there is no hero.</summary>
    public CharacterBridge? OwnedCharacterBridge { get; private set; }

    /// <summary>The hero of a cast that has begun.</summary>
    protected CharacterBridge Owner => OwnedCharacterBridge!;

    /// <summary>1 while the hero looks to the right, -1 while it looks to the left.</summary>
    protected int Facing => Owner.CharacterSpineBridge.Figure.FacesLeft ? -1 : 1;

    /// <summary>Whom the hero fights, if it can reach that one.</summary>
    protected CharacterBridge? EnemyInRange =>
        Owner.CharacterBehaviour.CheckIfCurrentEnemyInRange() ? Owner.CharacterBehaviour.Enemy : null;

    /// <summary>How long it is still seen after it has ended.</summary>
    protected virtual float FarewellTime => 0;

    private bool IsRunning => StatusStarted && !StatusExited;

    public void InitData(SkillEffectDataMessage data) => SkillData = data;

    public float GetCooldownTime() => SkillData.SkillCooldown;

    /// <summary>Whether there is a hero who can cast it now. May also be asked of one that waits in its pool.</summary>
    public bool CanActiveSkill()
    {
        if (!IsRunning)
        {
            OwnedCharacterBridge = ManagerModeBase.Instance?.Player;
        }

        return OwnedCharacterBridge is { IsEnabled: true } owner && !owner.CharacterStatsBridge.IsDead() &&
            owner.CharacterStateController.CurrentState.CharacterStateType != CharacterStateType.Appear && IsReady();
    }

    /// <summary>Begins.</summary>
    public virtual void EnterStatus()
    {
        time.Begin(SkillData);
        SetInterval();
        StatusStarted = true;
        StatusExited = false;
        if (sound.Length > 0)
        {
            After(Singleton.Of<BlowSounds>().WaitForVoice(), speak, realTime: true);
        }
    }

    /// <summary>Ends, and tells of it when it has taken its leave.</summary>
    public void ExitStatus()
    {
        if (!IsRunning)
        {
            return;
        }

        End();
        if (FarewellTime > 0)
        {
            After(FarewellTime, finish);
        }
        else
        {
            Finish();
        }
    }

    /// <summary>Gives it back to its pool.</summary>
    public void DeSpawnSkill() => SingleBehaviour.Of<PoolService>().DeSpawn(Object);

    void IPhysicsStep.PhysicsStep()
    {
        if (!IsRunning)
        {
            return;
        }

        time.Pass(Clock.Step);
        UpdateStatus(Clock.Step);
        if (time.IsDue(Clock.Step))
        {
            SetInterval();
            OnIntervalTrigger();
        }

        if (time.IsOver)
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
            Finish();
        }
    }

    /// <summary>Everything on the field must go: it ends at once, without a farewell.</summary>
    protected virtual void OnForceRemoveActiveSkill() => Finish();

    /// <summary>Whether the hero can cast it now.</summary>
    protected virtual bool IsReady() => true;

    /// <summary>Goes on for a step.</summary>
    protected virtual void UpdateStatus(float dt)
    {
    }

    /// <summary>Chooses when it works the next time.</summary>
    protected virtual void SetInterval() => time.IntervalDuration = SkillData.SkillInterval;

    /// <summary>Works.</summary>
    protected virtual void OnIntervalTrigger()
    {
    }

    /// <summary>Takes back what must not outlast it.</summary>
    protected virtual void OnExit()
    {
    }

    /// <summary>Tells that it is over.</summary>
    protected virtual void TellExit() => MessengerExtension.Pub(MessageId.skill_exit, SkillId);

    /// <summary>Reads the interval of this skill as how often it works in a second.</summary>
    protected void SetRate() => time.IntervalDuration = 1 / SkillData.SkillInterval;

    protected void TriggerEffectForSelf() => SkillData.TriggerEffectForSelf(Owner);

    /// <inheritdoc cref="SkillCasting.LoadDamage(SkillEffectDataMessage, CharacterBridge, CharacterBridge?)"/>
    protected DamageTransfer LoadDamage(CharacterBridge? target) => SkillData.LoadDamage(Owner, target);

    /// <inheritdoc cref="SkillCasting.LoadDamage(SkillEffectDataMessage, CharacterBridge)"/>
    protected DamageTransfer LoadDamage() => SkillData.LoadDamage(Owner);

    /// <summary>Shows a piece of the skill that stays with it until it ends.</summary>
    /// <param name="piece">Its drawing.</param>
    /// <param name="place">Where, seen from the skill.</param>
    /// <param name="size">Its size as a share of the drawing.</param>
    /// <param name="course">Where it points, in degrees clockwise from ahead; none for as it was drawn.</param>
    protected LastingEffect ShowLasting(string piece, Vector2 place = default, float size = 1, float? course = null)
    {
        if (!Game.Options.Draws)
        {
            return default;
        }

        var effect = EffectVisual.Show(Object, piece, place);
        effect.Object.Scale = new Vector2(size);
        effect.Course = course ?? effect.Heading;
        return new LastingEffect(effect);
    }

    /// <summary>Calls a creature that stays with the skill until it is told to leave.</summary>
    /// <param name="key">The key of the creature.</param>
    /// <param name="place">Where, seen from the skill.</param>
    /// <param name="size">Its size as a share of the drawing.</param>
    internal Summon Call(string key, Vector2 place = default, float size = 1)
    {
        var summon = SingleBehaviour.Of<PoolService>().Spawn(key)!;
        Object.Add(summon);
        (summon.Position, summon.Scale) = (place, new Vector2(size));
        return summon.Get<Summon>()!;
    }

    /// <summary>Shoots at a fighter from a place of the skill.</summary>
    internal void ShootAt(CharacterBridge target, string bullet, Vector2 from) =>
        GamePlayHelper.Shoot(bullet, LoadDamage(target), Vector2.Transform(from, Object.WorldMatrix));

    /// <summary>Goes to a place beside the hero at once, and looks where it looks.</summary>
    protected void StandBeside(Vector2 place)
    {
        Face();
        Object.Position = BesideOwner(place);
    }

    /// <summary>Keeps to a place beside the hero, a little late.</summary>
    protected void FollowBeside(Vector2 place, float dt)
    {
        Face();
        Object.Follow(BesideOwner(place), dt, FollowTime);
    }

    /// <summary>A place beside the hero, seen in the direction in which it looks.</summary>
    protected Vector2 BesideOwner(Vector2 place) => Owner.Object.Position + (place * new Vector2(Facing, 1));

    private void Face() => Object.Scale = new Vector2(Facing, 1);

    private void OnHeroChange()
    {
        if (!IsRunning || ManagerModeBase.Instance is not { } mode)
        {
            return;
        }

        OwnedCharacterBridge = mode.Player;
        if (OwnedCharacterBridge is null)
        {
            ExitStatus();
        }
    }

    private void End()
    {
        StatusExited = true;
        OnExit();
    }

    private void Finish()
    {
        if (!StatusStarted)
        {
            return;
        }

        if (!StatusExited)
        {
            End();
        }

        StatusStarted = false;
        TellExit();
        DeSpawnSkill();
    }
}
