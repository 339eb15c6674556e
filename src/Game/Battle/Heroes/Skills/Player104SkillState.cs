/*
 * Casts in two animations. Begin plays the first with the camera on the hero, and its end calls
 * Leap, which moves the hero to the middle of the view, records the living enemies, stops them and
 * plays the second. The skill event then hits the recorded enemies, and the end of that animation
 * ends the cast. The cast can also end earlier, so OnExit releases the enemies too.
 */
using Gameplay;
using Gameplay.Mode;
using Skill;

namespace Character;

/// <summary>The skill of hero 104: freezes all enemies, and hits them from the middle of the view.</summary>
public sealed class Player104SkillState : PlayerSkillState
{
    /// <summary>
    /// The id is kept beside each enemy because enemies come from a pool: if it differs at the hit,
    /// the object no longer stands for the enemy that was recorded, and is skipped.
    /// </summary>
    private readonly List<(CharacterBridge Enemy, int Id)> enemies = [];
    private readonly Action leap;

    public Player104SkillState() => leap = Leap;

    public override void OnAnimationEvent(string name)
    {
        if (name == CharacterSpineBridge.SkillEvent)
        {
            GamePlayHelper.ShowEffect("skills/hero_104_strike", CharacterBridge, CharacterBridge.Object.Position, size: 1);
            DealDamage();
        }
    }

    protected override bool CanBegin() => HasEnemies;

    protected override void Begin()
    {
        GameplayCamera.Shake(CameraShakeLevel.Level2);
        GameplayCamera.CenterOnHero(true);
        Play("skill1").OnEnd(leap);
    }

    protected override void OnExit()
    {
        // Leap fills the list, so a cast that ends during the first animation has stopped no one
        // and has nothing to release.
        if (enemies.Count > 0)
        {
            ManagerModeBase.Instance?.ActiveActionAllEnemies();
            enemies.Clear();
        }

        GameplayCamera.CenterOnHero(false);
    }

    private void Leap()
    {
        var hero = CharacterBridge.Object;
        hero.Position = hero.Position with { X = GameplayCamera.CenterX };
        foreach (var enemy in ManagerModeBase.Instance!.AliveEnemies.Values)
        {
            enemies.Add((enemy, enemy.InstanceId));
        }

        ManagerModeBase.Instance.StopAllEnemies();
        PlayAndExit("skill");
    }

    private void DealDamage()
    {
        ManagerModeBase.Instance!.ActiveActionAllEnemies();
        foreach (var (enemy, id) in enemies)
        {
            if (enemy.InstanceId == id)
            {
                enemy.CharacterDamageBridge.TakeDamage(LoadDamage(enemy));
            }
        }

        GameplayCamera.Shake(CameraShakeLevel.Level3);
    }

    // Reads the skill's values again, as the player may have raised its level since the cast began.
    private DamageTransfer LoadDamage(CharacterBridge enemy)
    {
        var skill = PlayerService.HeroService.GetHeroSkillData(CharacterBridge.HeroId);
        var hit = skill.LoadDamage(CharacterBridge, enemy);
        return PlayerService.PlayerStatsService.IsCheatMaxDamage
            ? hit with { DamageStat = new BigNumber(UnitType.Z, 999.99) * skill.SkillDamage }
            : hit;
    }
}
