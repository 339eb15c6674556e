using Character;
using Gameplay;
using Gameplay.Mode;
using Sound;

namespace Skill;

/// <summary>Summons a huge bear behind the hero, which hits all enemies in front of it with its paw.</summary>
public sealed class Skill117() : SkillBase(117)
{
    private const int ImpactCount = 4;
    private const float ImpactGap = 1.1f;
    private const double ImpactInterval = 0.1;
    private const float AreaWidth = 5;
    private const float DistanceAhead = 5.3f;
    private static readonly Vector2 NormalOffset = new(-2.5f, 0);
    private static readonly Vector2 OffsetNearBigBoss = new(-3, 0);
    private static readonly Vector2 PawOffset = new(2.4f, -1.2f);
    private DamageArea area = null!;
    private Summon? bear;
    private Coroutine impactCoroutine;

    protected override float ExitDuration => Summon.LeaveTime;

    private static Vector2 CurrentOffset => ManagerModeBase.Instance is { } mode && mode.IsHaveBigBoss() ? OffsetNearBigBoss : NormalOffset;

    public override void EnterStatus()
    {
        StandBeside(CurrentOffset);
        bear = SpawnSummon("summon_skill_117_beast");
        bear.AttackHit = Strike;
        base.EnterStatus();
    }

    protected override void Created()
    {
        base.Created();
        area = Object.Add(new DamageArea(AreaWidth, DistanceAhead, Hit));
    }

    protected override bool IsReady() => Owner.CharacterBehaviour.Enemy is not null;

    protected override void UpdateStatus(float dt) => FollowBeside(CurrentOffset, dt);

    protected override void OnIntervalTrigger() => bear!.Attack();

    protected override void OnExit()
    {
        impactCoroutine.Stop();
        area.Active = false;
        bear!.Leave();
    }

    private void Strike()
    {
        GameplayCamera.Shake(CameraShakeLevel.Level2);
        GamePlayHelper.ShowEffect(
            "skills/skill_117_muzzle", GetPositionBesideOwner(PawOffset), Object.Depth, size: 0.8f, FacingDirection < 0);
        GamePlayHelper.PlaySound(AudioConstant.BOOM);
        area.Activate();
        impactCoroutine.Stop();
        impactCoroutine = StartCoroutine(BreakGround());
    }

    private void Hit(CharacterBridge target) => target.CharacterDamageBridge.TakeDamage(LoadDamage());

    // The ground breaks open in several places, from near to far.
    private IEnumerator<Wait> BreakGround()
    {
        for (var i = 0; i < ImpactCount; i++)
        {
            var distanceAhead = PawOffset.X + (i * ImpactGap) + Game.VisualRandom.NextSingle() - 0.5f;
            GamePlayHelper.ShowEffect(
                "skills/skill_117_impact", GetPositionBesideOwner(new Vector2(distanceAhead, 0)),
                Game.VisualRandom.NextSingle() - 0.5f, size: 0.7f);
            yield return Wait.Seconds(ImpactInterval);
        }
    }
}
