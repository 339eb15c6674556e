namespace Sound;

/// <summary>The keys of the sounds of blows, each with the number of one of them.</summary>
public static class AudioConstant
{
    public const string BLADE = "blade_{0}";
    public const string PUNCH = "punch_{0}";
    public const string SWING = "swing_{0}";
    public const string STICK = "stick_{0}";
}
