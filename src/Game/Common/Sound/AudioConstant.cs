namespace Sound;

/// <summary>The keys of the sounds of battle. {0} stands for the number of the variant.</summary>
public static class AudioConstant
{
    public const string BLADE = "blade_{0}";
    public const string PUNCH = "punch_{0}";
    public const string SWING = "swing_{0}";
    public const string STICK = "stick_{0}";
    public const string BOOM = "boom_{0}";
    public const string ZAP = "zap_{0}";
    public const string CHIME = "chime_{0}";
}
