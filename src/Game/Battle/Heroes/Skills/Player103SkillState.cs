namespace Character;

/// <summary>The skill of hero 103: leaps up and hits all enemies around.</summary>
public sealed class Player103SkillState() : PlayerBlastState("blast_hero_103");
