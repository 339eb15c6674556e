namespace UI;

/// <summary>The colour of each place: a ramp in which its great moments shine, and the ribbons of its windows with them.</summary>
public static class Hues
{
    /// <summary>Of the house, and of all that belongs to no other place.</summary>
    public const string Home = "violet";
    public const string Lands = "sky";
    public const string Tower = "rose";
    public const string Forge = "ember";
    public const string Alchemy = "leaf";
    public const string Zodiac = "royal";
    public const string Relics = "teal";
    public const string Season = "gold";

    /// <summary>Of foes, and of what can't be taken back.</summary>
    public const string Danger = "ruby";

    /// <summary>What turns a drawing in the colour of the house into one of another place.</summary>
    public static string Swap(string hue) => $"{Home}>{hue}";
}
