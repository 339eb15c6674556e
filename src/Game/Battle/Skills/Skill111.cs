namespace Skill;

/// <summary>Comets fly over the hero's head at the target and the enemies behind it.</summary>
public sealed class Skill111() : RainSkill(111, "bullet_skill_111", totalBullets: 9, scatter: (0, 4), slant: 5);
