using Gameplay;

namespace Skill;

/// <summary>A fuse follows the target, and causes six explosions on its way.</summary>
public sealed class Skill113() : SkillBase(113)
{
    private const int EXPLOSION_NUMBER = 6;
    private int explosionCount;
    private EffectVisualHandle fuse;

    private Vector2 TargetPosition => Owner.CharacterBehaviour.Enemy?.Object.Position ??
        Owner.CharacterBehaviour.PositionWithMaxAttackRange;

    public override void EnterStatus()
    {
        Object.Position = EnemyInRange?.Object.Position ?? Owner.CharacterBehaviour.PositionWithMaxAttackRange;
        Object.Depth = (EnemyInRange ?? Owner).Object.Depth;
        explosionCount = 0;
        fuse = ShowLoopingEffect("skills/skill_113_mark");
        base.EnterStatus();
    }

    protected override bool IsReady() => EnemyInRange is not null;

    protected override void UpdateStatus(float dt) =>
        Object.Position = Object.Position with { X = float.Lerp(Object.Position.X, TargetPosition.X, dt / FollowTime) };

    protected override void OnIntervalTrigger()
    {
        if (explosionCount == EXPLOSION_NUMBER)
        {
            ExitStatus();
            return;
        }

        explosionCount++;
        GamePlayHelper.CreateExplosion("blast_skill_113", LoadDamage(), Object.Position - Vector2.UnitY, Object.Depth);
        GameplayCamera.Shake(CameraShakeLevel.Level3);
    }

    protected override void OnExit() => fuse.Finish();
}
