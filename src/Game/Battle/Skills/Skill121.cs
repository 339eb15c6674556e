using Character;
using Gameplay;
using Sound;

namespace Skill;

/// <summary>A storm that hits all enemies around the hero at intervals. The hero attacks faster meanwhile.</summary>
public sealed class Skill121 : SkillBase
{
    private const float FollowDelay = 0.2f;
    private const double ChargeTime = 0.5;
    private const float Reach = 3;
    private readonly Action showStorm;
    private DamageArea area = null!;
    private EffectVisualHandle storm;

    public Skill121()
        : base(121) => showStorm = () => storm = ShowLoopingEffect("skills/skill_121_aura");

    public override void EnterStatus()
    {
        Object.Position = Owner.Object.Position;

        // At least as wide as the hero's attack range, because enemies of a hero who shoots stay at a distance.
        area.Scale = new Vector2(2 * MathF.Max(Reach, Owner.CharacterBehaviour.AttackDistance), 1);
        GamePlayHelper.ShowEffect("skills/skill_121_caster", Object.Position, Owner.Object.Depth, size: 1);
        storm = default;
        base.EnterStatus();
        TriggerEffectForSelf();
        After(ChargeTime, showStorm);
    }

    protected override void Created()
    {
        base.Created();
        area = Object.Add(new DamageArea(width: 1, distanceAhead: 0, Strike));
    }

    protected override bool IsReady() => EnemyInRange is not null;

    protected override void SetInterval() => SetIntervalFromRate();

    protected override void UpdateStatus(float dt) => Object.Follow(Owner.Object.Position, dt, FollowDelay);

    protected override void OnIntervalTrigger() => area.Activate();

    protected override void OnExit()
    {
        area.Active = false;
        storm.Finish();
    }

    private void Strike(CharacterBridge target)
    {
        if (target.CharacterDamageBridge.TakeDamage(LoadDamage()))
        {
            GameplayCamera.Shake(CameraShakeLevel.Level2);
            GamePlayHelper.PlaySound(AudioConstant.ZAP);
            GamePlayHelper.ShowEffect("skills/skill_121_impact", target.HitPosition, target.Object.Depth, size: 0.7f);
            GamePlayHelper.ShowEffect(
                "skills/skill_121_bolt", target.IsBigBoss ? target.HitPosition : target.Object.Position,
                target.Object.Depth, size: 0.8f);
        }
    }
}
