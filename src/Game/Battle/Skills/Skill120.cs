using Character;
using Gameplay;
using Sound;

namespace Skill;

/// <summary>Summons a hooded spirit beside the hero, which attacks without a pause and at double speed.</summary>
public sealed class Skill120() : SkillBase(120)
{
    private const float AttackSpeed = 2;
    private const float AreaWidth = 3.4f;
    private const float DistanceAhead = 3.4f;
    private static readonly Vector2 OffsetFromHero = new(-1.4f, 0);
    private static readonly Vector2 BladeOffset = new(2.1f, -1.34f);
    private DamageArea area = null!;
    private Summon? spirit;

    public override void EnterStatus()
    {
        StandBeside(OffsetFromHero);
        spirit = SpawnSummon("summon_skill_120_summons");
        spirit.AttackHit = Slash;
        spirit.AttackRepeatedly(AttackSpeed);
        base.EnterStatus();
    }

    protected override void Created()
    {
        base.Created();
        area = Object.Add(new DamageArea(AreaWidth, DistanceAhead, Strike));
    }

    protected override bool IsReady() => EnemyInRange is not null;

    protected override void UpdateStatus(float dt) => FollowBeside(OffsetFromHero, dt);

    protected override void OnExit()
    {
        area.Active = false;
        spirit!.Leave();
    }

    private void Slash()
    {
        GamePlayHelper.ShowEffect(
            "skills/skill_120_muzzle", GetPositionBesideOwner(BladeOffset), Object.Depth, size: 0.6f, FacingDirection < 0);
        GamePlayHelper.PlaySound(AudioConstant.SWING);
        area.Activate();
    }

    private void Strike(CharacterBridge target)
    {
        if (target.CharacterDamageBridge.TakeDamage(LoadDamage()))
        {
            GameplayCamera.Shake(CameraShakeLevel.Level4);
            GamePlayHelper.ShowEffect("skills/skill_120_impact", target.HitPosition, target.Object.Depth, size: 0.7f);
        }
    }
}
