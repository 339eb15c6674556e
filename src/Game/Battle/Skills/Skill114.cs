using Character;
using Gameplay;

namespace Skill;

/// <summary>Summons a drake behind the hero, which breathes on all enemies in front of it.</summary>
public sealed class Skill114() : SkillBase(114)
{
    private const float AreaWidth = 5.5f;
    private const float DistanceAhead = 5.2f;
    private const float BreathDirection = 22;
    private static readonly Vector2 OffsetFromHero = new(-3.5f, -2.5f);
    private static readonly Vector2 MouthOffset = new(1.6f, -0.3f);
    private DamageArea area = null!;
    private DamageTransfer hit;
    private Summon? drake;
    private EffectVisualHandle breath;

    protected override float ExitDuration => Summon.LeaveTime;

    public override void EnterStatus()
    {
        StandBeside(OffsetFromHero);
        hit = LoadDamage();
        drake = SpawnSummon("summon_skill_114_beast");
        drake.AttackHit = Breathe;
        breath = ShowLoopingEffect("skills/skill_114_breath", MouthOffset, direction: BreathDirection);
        base.EnterStatus();
    }

    protected override void Created()
    {
        base.Created();
        area = Object.Add(new DamageArea(AreaWidth, DistanceAhead, Strike));
    }

    protected override bool IsReady() => EnemyInRange is not null;

    protected override void SetInterval() => SetIntervalFromRate();

    protected override void UpdateStatus(float dt) => FollowBeside(OffsetFromHero, dt);

    protected override void OnIntervalTrigger() => drake!.Attack();

    protected override void OnExit()
    {
        area.Active = false;
        breath.Finish();
        drake!.Leave();
    }

    private void Breathe()
    {
        area.Activate();
        GameplayCamera.Shake(CameraShakeLevel.Level2);
    }

    private void Strike(CharacterBridge target)
    {
        if (target.CharacterDamageBridge.TakeDamage(hit))
        {
            GamePlayHelper.ShowEffect("skills/skill_114_impact", target.HitPosition, target.Object.Depth, size: 0.8f);
        }
    }
}
