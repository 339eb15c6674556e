/*
 * Runs in three phases set by animation events: the beam starts, it gives way to a charge, and the
 * explosion follows. During the beam, each interval of the cast activates the damage area ahead of
 * the hero. The beam loads its damage anew for each target, while the explosion uses the hit that
 * Begin loaded. As the hero may turn during the cast, each update turns the effects, and each
 * interval places the area again.
 */
using Gameplay;
using Skill;

namespace Character;

/// <summary>The skill of hero 110: a beam that hits at intervals, and then an explosion.</summary>
public sealed class Player110SkillState : PlayerSkillState
{
    private const float Reach = 10;
    private const float AreaWidth = 7.5f;
    private static readonly Vector2 ChargeOffset = new(0, -1.2f);
    private static readonly Vector2 BlastOffset = new(2.2f, -1.3f);
    private DamageArea area = null!;
    private DamageTransfer hit;
    private bool isBeamActive;
    private EffectVisualHandle beam;
    private EffectVisualHandle charge;

    // The beam lasts longer than most enemies, so the hero turns with it to the next target in its reach.
    public override bool CanTurn => IsNear(Enemy, AreaWidth);

    public override void SetCharacterBridge(CharacterBridge bridge)
    {
        base.SetCharacterBridge(bridge);
        area = bridge.Object.Add(
            new DamageArea(AreaWidth, distanceAhead: 0, target => target.CharacterDamageBridge.TakeDamage(LoadDamage())));
    }

    public override void UpdateBehaviour(float dt)
    {
        beam.TurnTo(FacingDirection);
        charge.TurnTo(FacingDirection);
    }

    public override void OnAnimationEvent(string name)
    {
        switch (name)
        {
            case CharacterSpineBridge.SkillEvent:
                isBeamActive = true;
                beam = ShowLoopingEffect("skills/hero_110_beam", BeamOffset);
                break;
            case CharacterSpineBridge.Skill1Event:
                isBeamActive = false;
                beam.Finish();
                charge = ShowLoopingEffect("skills/hero_110_charge", ChargeOffset);
                break;
            case CharacterSpineBridge.Skill2Event:
                CreateExplosion("blast_hero_110", hit, BlastOffset);
                break;
            default:
                return;
        }

        GameplayCamera.Shake(CameraShakeLevel.Level3);
    }

    /// <summary>
    /// Without a target the distance is infinite, so IsNear is false.
    /// </summary>
    protected override bool CanBegin() => HasEnemies && IsNear(Enemy, Reach);

    protected override void Begin()
    {
        GameplayCamera.Shake(CameraShakeLevel.Level2);
        hit = LoadDamage();
        PlayAndExit("skill");
    }

    protected override void OnIntervalTrigger()
    {
        // Intervals also elapse before the hero can begin and during the charge, when the beam
        // must not hit.
        if (isBeamActive)
        {
            GameplayCamera.Shake(CameraShakeLevel.Level2);
            // Half the width ahead: 3.75 to the right, -3.75 to the left.
            area.Position = new Vector2(AreaWidth / 2 * FacingDirection, 0);
            area.Activate();
        }
    }

    protected override void OnExit()
    {
        isBeamActive = area.Active = false;
        beam.Finish();
        charge.Finish();
    }

    /// <summary>
    /// ShowLoopingEffect mirrors X for a hero that looks to the left, so X is mirrored here first
    /// to cancel that: a muzzle at -1 gives 1, which becomes -1 again.
    /// </summary>
    private Vector2 BeamOffset => (Spine.MuzzlePosition - CharacterBridge.Object.Position) * new Vector2(FacingDirection, 1);
}
