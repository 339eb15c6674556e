using Gameplay;

namespace Character;

/// <summary>The skill of hero 108: a stroke on the ground in front of the hero, and another one behind.</summary>
public sealed class Player108SkillState : PlayerSkillState
{
    private static readonly Vector2 StrikeOffset = new(1.9f, 0);
    private DamageTransfer hit;

    public override void OnAnimationEvent(string name)
    {
        if (name is CharacterSpineBridge.SkillEvent or CharacterSpineBridge.Skill1Event)
        {
            CreateExplosion("blast_hero_108", hit, name == CharacterSpineBridge.SkillEvent ? StrikeOffset : -StrikeOffset);
            GameplayCamera.Shake(CameraShakeLevel.Level3);
        }
    }

    protected override bool CanBegin() => HasEnemies;

    protected override void Begin()
    {
        GameplayCamera.Shake(CameraShakeLevel.Level2);
        hit = LoadDamage();
        PlayAndExit("skill");
    }
}
