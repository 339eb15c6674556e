/*
 * Moves the hero while a spin effect loops, and activates a damage area at each interval trigger.
 * The area is created once, when the state gets its bridge, and reused by each cast; it calls
 * Strike for the targets it hits. OnExit switches off the area and finishes the effect.
 */
using Gameplay;
using Skill;

namespace Character;

/// <summary>The skill of hero 101: spins along the road, and hits all enemies around at intervals.</summary>
public sealed class Player101SkillState : PlayerSkillState
{
    private const float AreaWidth = 4.6f;
    private DamageArea area = null!;
    private EffectVisualHandle spin;

    public override void SetCharacterBridge(CharacterBridge bridge)
    {
        base.SetCharacterBridge(bridge);
        area = bridge.Object.Add(new DamageArea(AreaWidth, distanceAhead: 0, Strike));
    }

    /// <summary>
    /// Movement is the direction, so -1 walks left and 0 stays in place.
    /// </summary>
    public override void UpdateBehaviour(float dt) => CharacterBridge.Object.Position +=
        new System.Numerics.Vector2(Actions.Movement * Controller.MoveSpeed * dt, 0);

    protected override bool CanBegin() => IsEnemyClose;

    protected override void Begin()
    {
        Play("skill");
        spin = ShowLoopingEffect("skills/hero_101_spin");
    }

    protected override void OnIntervalTrigger()
    {
        // A trigger that arrives while another state is current must not deal damage or shake the
        // camera.
        if (Controller.CurrentState == this)
        {
            area.Activate();
            GameplayCamera.Shake(CameraShakeLevel.Level2);
        }
    }

    protected override void OnExit()
    {
        area.Active = false;
        spin.Finish();
    }

    private void Strike(CharacterBridge target) => target.CharacterDamageBridge.TakeDamage(LoadDamage());
}
