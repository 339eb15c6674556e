namespace Gameplay;

/// <summary>The keys under which battles spawn objects. Most are followed by an underscore and an id.</summary>
public static class GameplayConstant
{
    public const string GAMEPLAY_MODE = "gameplay_mode";
    public const string PLAYER_NAME = "hero";
    public const string ENEMY_NAME = "enemy";
    public const string PET_NAME = "pet";
    public const string BULLET_NAME = "bullet";
    public const string BLAST_NAME = "blast";
    public const string SKILL_NAME = "skill";
    public const string PLAYER_SKILL_NAME = "player_skill";
    public const string SUMMON_NAME = "summon";
    public const string MOON = "hero_111_moon";
    public const string STAIN_NAME = "stain";
    public const string SPARKS = "blow_sparks";
    public const string TEXT_HP_IN_GAME = "text_hp_in_game";
}
