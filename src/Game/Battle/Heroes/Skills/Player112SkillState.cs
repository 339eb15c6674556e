namespace Character;

/// <summary>The skill of hero 112: plants its sceptre, and hits all enemies around with light.</summary>
public sealed class Player112SkillState() : PlayerBlastState("blast_hero_112");
