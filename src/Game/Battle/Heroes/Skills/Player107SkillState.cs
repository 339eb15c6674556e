/*
 * Shows ground and cloud when the cast begins, and strikes at each skill event of the animation
 * through one damage area. The area is created once with the hero and reused by later casts; its
 * callback reads the hit that Begin loads, so the strikes of a cast share it.
 */
using Gameplay;
using Skill;

namespace Character;

/// <summary>The skill of hero 107: a thunderstorm in front of the hero, which strikes several times.</summary>
public sealed class Player107SkillState : PlayerSkillState
{
    private const float AreaWidth = 5.6f;
    private static readonly Vector2 FieldOffset = new(3.3f, 0);
    private DamageArea area = null!;
    private DamageTransfer hit;
    private EffectVisualHandle ground;
    private EffectVisualHandle cloud;
    private EffectVisualHandle field;

    public override void SetCharacterBridge(CharacterBridge bridge)
    {
        base.SetCharacterBridge(bridge);
        area = bridge.Object.Add(
            new DamageArea(AreaWidth, distanceAhead: 0, target => target.CharacterDamageBridge.TakeDamage(hit)));
    }

    public override void OnAnimationEvent(string name)
    {
        if (name != CharacterSpineBridge.SkillEvent)
        {
            return;
        }

        // Begin resets the handle, so the first strike of a cast shows the field and later ones
        // keep it.
        if (!field.Exists)
        {
            field = ShowLoopingEffect("skills/hero_107_field", FieldOffset);
        }

        // ShowLoopingEffect mirrors the offset itself, but the area needs it done here: X is 3.3
        // to the right and -3.3 to the left.
        area.Position = FieldOffset * FacingDirection;
        area.Activate();
        GameplayCamera.Shake(CameraShakeLevel.Level3);
    }

    protected override bool CanBegin() => HasEnemies;

    protected override void Begin()
    {
        GameplayCamera.Shake(CameraShakeLevel.Level2);
        ground = ShowLoopingEffect("skills/hero_107_ground");
        cloud = ShowLoopingEffect("skills/hero_107_cloud");
        field = default;
        hit = LoadDamage();
        PlayAndExit("skill");
    }

    protected override void OnExit()
    {
        area.Active = false;
        ground.Finish();
        cloud.Finish();
        field.Finish();
    }
}
