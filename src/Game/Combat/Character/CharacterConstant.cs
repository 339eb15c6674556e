namespace Character;

public static class CharacterConstant
{
    /// <summary>The event of a motion at which its blow falls.</summary>
    public const string ATTACK_EVENT = "attack";

    /// <summary>What can be hit.</summary>
    public const uint FIGHTER_LAYER = 1;

    /// <summary>What hits: shots, blasts, whirling blades.</summary>
    public const uint ATTACK_LAYER = 2;
}
