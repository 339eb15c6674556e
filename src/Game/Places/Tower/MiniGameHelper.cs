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
    public static string GetSkinName(MiniGameRoomType room) => room switch
    {
        MiniGameRoomType.strange => "sky>leaf",
        MiniGameRoomType.special => "sky>violet",
        MiniGameRoomType.mysterious => "sky>ruby",
        _ => "",
    };

    /// <summary>The light around the board, from above to below.</summary>
    public static (SKColor Top, SKColor Middle, SKColor Bottom) GetNight(MiniGameRoomType room) => room switch
    {
        MiniGameRoomType.strange => (new(0xFF0F3B33), new(0xFF1F6B50), new(0xFF0D3029)),
        MiniGameRoomType.special => (new(0xFF240F4F), new(0xFF4B2A8A), new(0xFF200D47)),
        MiniGameRoomType.mysterious => (new(0xFF451229), new(0xFF7C2841), new(0xFF360D1F)),
        _ => (new(0xFF152860), new(0xFF2B4C9A), new(0xFF13235A)),
    };
}
