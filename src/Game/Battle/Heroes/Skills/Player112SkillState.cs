namespace Character;

/// <summary>Solorin plants his sceptre, and a second later it is day.</summary>
public sealed class Player112SkillState() : PlayerBlastState("blast_hero_112");
