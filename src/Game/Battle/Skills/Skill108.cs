using Character;
using Gameplay;
using Gameplay.Mode;

namespace Skill;

/// <summary>Stuns up to three enemies nearby and damages them. Big bosses are only damaged.</summary>
public sealed class Skill108() : SkillBase(108)
{
    private const int MaxEnemies = 3;
    private const float Reach = 10;
    private readonly List<(CharacterBridge Enemy, EffectVisualHandle Stars)> stunnedEnemies = [];

    public override void EnterStatus()
    {
        base.EnterStatus();
        Object.Position = Owner.Object.Position;
        GameplayCamera.Shake(CameraShakeLevel.Level1);
        GamePlayHelper.ShowEffect("skills/skill_108_caster", Object.Position, Owner.Object.Depth, size: 1);
        var hit = LoadDamage();
        var hitCount = 0;

        // A copy, because an enemy that dies of the hit is removed from the list during the loop.
        foreach (var enemy in ManagerModeBase.Instance!.AliveEnemies.Values.ToArray())
        {
            if (hitCount < MaxEnemies && Vector2.Distance(enemy.Object.Position, Owner.Object.Position) <= Reach)
            {
                hitCount++;
                if (!enemy.IsBigBoss)
                {
                    enemy.StopAction();
                    stunnedEnemies.Add((enemy, ShowStars(enemy)));
                }

                enemy.CharacterDamageBridge.TakeDamage(hit);
            }
        }
    }

    protected override bool IsReady() => EnemyInRange is not null;

    protected override void UpdateStatus(float dt)
    {
        foreach (var (enemy, stars) in stunnedEnemies)
        {
            if (enemy.CharacterStatsBridge.IsDead())
            {
                stars.Finish();
            }
        }
    }

    protected override void OnExit()
    {
        ManagerModeBase.Instance?.ActiveActionAllEnemies();
        foreach (var (_, stars) in stunnedEnemies)
        {
            stars.Finish();
        }

        stunnedEnemies.Clear();
    }

    private static EffectVisualHandle ShowStars(CharacterBridge enemy) => GamePlayHelper.ShowEffect(
        "skills/skill_108_impact", enemy.Object.Position, enemy.Object.Depth, size: 1) is { } stars
            ? new EffectVisualHandle(stars)
            : default;
}
