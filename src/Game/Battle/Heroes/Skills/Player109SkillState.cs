/*
 * Chooses its targets in Begin and hits them at the skill event, so an enemy that walks out of
 * reach meanwhile is still hit, and one that arrives later is not. The damage is worked out for
 * each target at the moment of the hit.
 */
using Gameplay;
using Gameplay.Mode;
using Skill;

namespace Character;

/// <summary>The skill of hero 109: hits all enemies that were nearby when the cast began.</summary>
public sealed class Player109SkillState : PlayerSkillState
{
    private const float Reach = 10;
    private readonly List<(CharacterBridge Enemy, int Id)> markedEnemies = [];

    public override void OnAnimationEvent(string name)
    {
        if (name == CharacterSpineBridge.SkillEvent)
        {
            DealDamage();
        }
    }

    protected override bool CanBegin() => CharacterBridge.CharacterBehaviour.CheckIfCurrentEnemyInRange();

    protected override void Begin()
    {
        // Nothing empties the list when a cast ends, so without this the targets of the last cast
        // could be hit again.
        markedEnemies.Clear();
        foreach (var enemy in ManagerModeBase.Instance!.AliveEnemies.Values)
        {
            if (IsNear(enemy, Reach))
            {
                markedEnemies.Add((enemy, enemy.InstanceId));
            }
        }

        GameplayCamera.Shake(CameraShakeLevel.Level3);
        PlayAndExit("skill");
    }

    private void DealDamage()
    {
        GameplayCamera.Shake(CameraShakeLevel.Level3);
        foreach (var (enemy, id) in markedEnemies)
        {
            if (enemy.InstanceId == id)
            {
                GamePlayHelper.ShowEffect("skills/hero_109_hit", enemy.HitPosition, enemy.Object.Depth, size: 0.8f);
                enemy.CharacterDamageBridge.TakeDamage(SkillData.LoadDamage(CharacterBridge, enemy));
            }
        }
    }
}
