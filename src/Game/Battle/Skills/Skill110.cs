using Gameplay;

namespace Skill;

/// <summary>Burning rocks fall on the target and around it.</summary>
public sealed class Skill110() : RainSkill(110, "bullet_skill_110", totalBullets: 8, scatter: (-3, 3), slant: 0)
{
    public override void EnterStatus()
    {
        base.EnterStatus();
        GameplayCamera.Shake(CameraShakeLevel.Earthquake);
    }
}
