/*
 * Throws two moons on two animation events, both with the hit loaded in Begin. The state keeps no
 * hold of them: a moon flies on when the cast ends normally, and removes itself after its time or
 * when the skill is forced to end.
 */
using Gameplay;
using Pool;

namespace Character;

/// <summary>The skill of hero 111: throws a moon ahead, and then one behind.</summary>
public sealed class Player111SkillState : PlayerSkillState
{
    private static readonly Vector2 HandOffset = new(0.6f, -1.3f);
    private DamageTransfer hit;

    public override void OnAnimationEvent(string name)
    {
        if (name == CharacterSpineBridge.SkillEvent)
        {
            ThrowMoon(FacingDirection);
        }
        else if (name == CharacterSpineBridge.Skill1Event)
        {
            ThrowMoon(-FacingDirection);
        }
    }

    protected override bool CanBegin() => HasEnemies;

    protected override void Begin()
    {
        GameplayCamera.Shake(CameraShakeLevel.Level2);
        hit = LoadDamage();
        PlayAndExit("skill");
    }

    private void ThrowMoon(int direction)
    {
        var hero = CharacterBridge.Object;
        // The direction also mirrors the offset: thrown to the left, the moon starts 0.6 left of
        // the hero.
        SingleBehaviour.Of<PoolService>()
            .Spawn(GameplayConstant.MOON, hero.Position + (HandOffset * new Vector2(direction, 1)), hero.Depth)!
            .Get<Player111SkillProjectile>()!.InitData(hit, direction);
        GameplayCamera.Shake(CameraShakeLevel.Level3);
    }
}
