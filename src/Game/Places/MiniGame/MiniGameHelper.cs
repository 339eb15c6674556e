using SkiaSharp;

namespace MiniGame;

/// <summary>The colours of the kinds of room.</summary>
public static class MiniGameHelper
{
    /// <summary>Returns the colour of a room's name.</summary>
    public static SKColor GetTitleColor(MiniGameRoomType room) => room switch
    {
        MiniGameRoomType.strange => new SKColor(0xFF96EF81),
        MiniGameRoomType.special => new SKColor(0xFFEBC7FF),
        MiniGameRoomType.mysterious => new SKColor(0xFFEA9696),
        _ => new SKColor(0xFF81C2EF),
    };

    /// <summary>
    /// Returns the skin that recolours the pictures of a room, such as "sky>ruby", or "" for the usual colours.
    /// </summary>
    public static string GetSkinName(MiniGameRoomType room) =>
        GetHue(room) is var hue and not Hues.MiniGame ? $"{Hues.MiniGame}>{hue}" : "";

    /// <summary>Returns the hue of a room.</summary>
    public static string GetHue(MiniGameRoomType room) => room switch
    {
        MiniGameRoomType.strange => "leaf",
        MiniGameRoomType.special => "violet",
        MiniGameRoomType.mysterious => "ruby",
        _ => Hues.MiniGame,
    };
}
