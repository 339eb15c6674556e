namespace Gameplay;

/// <summary>The strengths of camera shakes.</summary>
public enum CameraShakeLevel
{
    None = -1,
    Level1 = 0,
    Level2 = 1,
    Level3 = 2,
    Level4 = 3,
    Earthquake = 4,
    HeroSkill106 = 5,
}
