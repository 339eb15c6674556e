namespace Skill;

/// <summary>Icicles rotate around the hero, and fly at the target one by one.</summary>
public sealed class Skill102() : VolleySkill(102, "skills/skill_102_bullet", "bullet_skill_102", new Vector2(0, -1.5f))
{
    private const int IcicleCount = 6;
    private const float Radius = 1.55f;
    private const float TurnSpeed = 70;
    private EffectVisualHandle aura;

    public override void EnterStatus()
    {
        base.EnterStatus();
        MissileRoot.Rotation = 0;
        aura = ShowLoopingEffect("skills/skill_102_aura");
    }

    protected override void Created()
    {
        base.Created();
        for (var i = 0; i < IcicleCount; i++)
        {
            AddMissile(i * 360 / IcicleCount, Radius);
        }
    }

    protected override void UpdateStatus(float dt)
    {
        base.UpdateStatus(dt);
        MissileRoot.Rotation += TurnSpeed * dt;
    }

    protected override void OnExit() => aura.Finish();
}
