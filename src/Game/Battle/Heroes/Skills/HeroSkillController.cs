using Gameplay;
using Gameplay.Mode;
using Player;
using Skill;

namespace Character;

/// <summary>
/// Casts a hero's own skill whenever it is ready. This base class casts skills that are pooled objects; subclasses can
/// cast in other ways.
/// </summary>
public class HeroSkillController : CharacterPart, IPhysicsStep
{
    private const float CastTryInterval = 0.25f;
    private SkillChecker? skillChecker;
    private float autoSkillTimer;

    /// <summary>Whether the player has unlocked the hero's skill.</summary>
    protected bool IsSkillUnlocked { get; private set; }

    /// <summary>The damage, duration, cooldown and other values of the skill for its next cast.</summary>
    protected SkillEffectDataMessage SkillData { get; private set; }

    protected int HeroId => CharacterBridge.HeroId;

    void IPhysicsStep.PhysicsStep()
    {
        UpdateAutoSkill(Clock.StepSeconds);
        if (skillChecker is { } checker && !checker.TryAdvance(Clock.StepSeconds))
        {
            skillChecker = null;
        }

        Step(Clock.StepSeconds);
    }

    protected override void Created()
    {
        var config = Singleton.Of<LoadResourceService>().LoadCsv<HeroConfigData>();
        if (CharacterBridge.CharacterType != CharacterType.Player || !config.TryGetHeroSkillConfig(HeroId, out _))
        {
            IsOn = false;
            return;
        }

        LoadSkillData();
        CheckSkillIsUnlocked();
        MessengerExtension.Sub(this, MessageId.hero_skill_exit, hero => OnHeroSkillExit((int)hero));
        MessengerExtension.Sub(this, MessageId.hero_enhance_level_success, _ => OnHeroEnhanced());
    }

    protected override void Disabled()
    {
        MessengerExtension.Pub(MessageId.hero_skill_force_end, HeroId);
        skillChecker = null;
    }

    /// <summary>Called at each physics step.</summary>
    protected virtual void Step(float dt)
    {
    }

    protected virtual void OnHeroEnhanced() => CheckSkillIsUnlocked();

    /// <summary>Begins a cast. Returns false if the skill can't be cast now, for example without an enemy.</summary>
    protected virtual bool TryCast()
    {
        if (GamePlayHelper.SpawnHeroSkill(HeroId) is not { } skill)
        {
            return false;
        }

        skill.InitData(SkillData);
        if (!skill.CanActiveSkill())
        {
            skill.DeSpawnSkill();
            return false;
        }

        OnUseSkill();
        skill.EnterStatus();
        return true;
    }

    protected void LoadSkillData() => SkillData = PlayerService.HeroService.GetHeroSkillData(HeroId);

    /// <summary>Starts the cooldown.</summary>
    /// <param name="startsAtOnce">
    /// Whether the cooldown counts down at once, and not only after the cast has ended.
    /// </param>
    protected void OnUseSkill(bool startsAtOnce = false) =>
        skillChecker = new SkillChecker(SkillData.SkillCooldown) { IsCoolingDown = startsAtOnce };

    private void CheckSkillIsUnlocked() => IsSkillUnlocked = PlayerService.HeroService.IsHeroSkillUnlocked(HeroId);

    private void OnHeroSkillExit(int heroId)
    {
        if (heroId == HeroId && skillChecker is { } checker)
        {
            checker.IsCoolingDown = true;
        }
    }

    private void UpdateAutoSkill(float dt)
    {
        if (autoSkillTimer > 0)
        {
            autoSkillTimer -= dt;
        }
        else if (IsSkillUnlocked && !CharacterBridge.CharacterStatsBridge.IsDead() && ManagerModeBase.Instance is { IsSpawningBoss: false })
        {
            autoSkillTimer = CastTryInterval;
            if (skillChecker is not { IsReady: false })
            {
                TryCast();
            }
        }
    }
}
