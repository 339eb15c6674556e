/*
 * Works on two events of one animation: the first marks enemies within reach, the second makes a
 * bomb explode at each of them that is still the same enemy. The list holds the targets and their
 * marks between the events, and is emptied after the explosions or when the cast ends early.
 */
using Gameplay;
using Gameplay.Mode;
using Skill;

namespace Character;

/// <summary>The skill of hero 105: marks up to four enemies nearby, and a bomb explodes at each.</summary>
public sealed class Player105SkillState : PlayerSkillState
{
    private const int PROJECTILE_NUMBER = 4;
    private const float Reach = 10;
    private readonly List<(CharacterBridge Enemy, int Id, EffectVisualHandle Mark)> markedEnemies = [];

    public override void OnAnimationEvent(string name)
    {
        if (name == CharacterSpineBridge.Skill1Event)
        {
            MarkEnemy();
        }
        else if (name == CharacterSpineBridge.SkillEvent)
        {
            DealDamage();
        }
    }

    protected override bool CanBegin() => CharacterBridge.CharacterBehaviour.CheckIfCurrentEnemyInRange();

    protected override void Begin() => PlayAndExit("skill");

    protected override void OnExit()
    {
        foreach (var (_, _, mark) in markedEnemies)
        {
            mark.Finish();
        }

        markedEnemies.Clear();
    }

    private void MarkEnemy()
    {
        foreach (var enemy in ManagerModeBase.Instance!.AliveEnemies.Values)
        {
            // Takes enemies in the order of the collection, not the nearest first; with four in
            // the list, a fifth in reach is left out.
            if (markedEnemies.Count < PROJECTILE_NUMBER && IsNear(enemy, Reach))
            {
                markedEnemies.Add((enemy, enemy.InstanceId, EffectVisualHandle.ShowOn(enemy, "skills/hero_105_mark")));
            }
        }
    }

    private void DealDamage()
    {
        var hit = LoadDamage();
        foreach (var (enemy, id, _) in markedEnemies)
        {
            if (enemy.InstanceId == id)
            {
                GamePlayHelper.CreateExplosion("blast_hero_105", hit, enemy.HitPosition, enemy.Object.Depth);
            }
        }

        // Removes the marks at once, though the cast itself goes on; when it ends, OnExit runs
        // again on the emptied list.
        OnExit();
    }
}
