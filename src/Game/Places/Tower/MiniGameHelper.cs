using SkiaSharp;

namespace MiniGame;

/// <summary>How the kinds of room differ for the eye.</summary>
public static class MiniGameHelper
{
    /// <summary>The colour in which its name is written.</summary>
    public static SKColor GetTitleColor(MiniGameRoomType room) => room switch
    {
        MiniGameRoomType.strange => new SKColor(0xFF96EF81),
        MiniGameRoomType.special => new SKColor(0xFFEBC7FF),
        MiniGameRoomType.mysterious => new SKColor(0xFFEA9696),
        _ => new SKColor(0xFF81C2EF),
    };

    /// <summary>The colours that its clouds wear in place of their own.</summary>
    public static string GetSkinName(MiniGameRoomType room) =>
        GetHue(room) is var hue and not Hues.Tower ? $"{Hues.Tower}>{hue}" : "";

    /// <summary>The colour of all that lies in it.</summary>
    public static string GetHue(MiniGameRoomType room) => room switch
    {
        MiniGameRoomType.strange => "leaf",
        MiniGameRoomType.special => "violet",
        MiniGameRoomType.mysterious => "ruby",
        _ => Hues.Tower,
    };
}
