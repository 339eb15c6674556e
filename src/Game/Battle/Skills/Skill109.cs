using Character;
using Gameplay;

namespace Skill;

/// <summary>A wave that rolls along the road, always to the right, and hits every enemy on its way.</summary>
public sealed class Skill109() : SkillBase(109)
{
    private const float SPAWN_GAP_LEFT = 15;
    private const float MoveSpeed = 11;
    private const float AreaWidth = 2.4f;
    private DamageArea area = null!;
    private EffectVisualHandle wave;
    private EffectVisualHandle foam;

    public override void EnterStatus()
    {
        Object.Position = Owner.Object.Position - new Vector2(SPAWN_GAP_LEFT, 0);
        wave = ShowLoopingEffect("skills/skill_109_wave");
        foam = ShowLoopingEffect("skills/skill_109_foam");
        base.EnterStatus();
        area.Activate();
        GameplayCamera.Shake(CameraShakeLevel.Earthquake);
    }

    protected override void Created()
    {
        base.Created();
        area = Object.Add(new DamageArea(AreaWidth, distanceAhead: 1, Strike, seconds: float.MaxValue));
    }

    protected override bool IsReady() => EnemyInRange is not null;

    protected override void UpdateStatus(float dt) => Object.Position += new Vector2(MoveSpeed * dt, 0);

    protected override void OnExit()
    {
        area.Active = false;
        wave.Finish();
        foam.Finish();
    }

    private void Strike(CharacterBridge target)
    {
        if (target.CharacterDamageBridge.TakeDamage(LoadDamage()))
        {
            GamePlayHelper.ShowEffect("skills/skill_109_impact", target.Object.Position, target.Object.Depth, size: 0.8f);
        }
    }
}
