namespace Character;

/// <summary>Tidabel leaps up and fires all round.</summary>
public sealed class Player103SkillState() : PlayerBlastState("blast_hero_103");
