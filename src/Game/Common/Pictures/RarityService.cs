using SkiaSharp;

namespace Utils;

/// <summary>The colours and letters of rarities.</summary>
public static class RarityService
{
    /// <summary>The colour of glows and frames; white for <see cref="RarityEnum.none"/>.</summary>
    public static SKColor GetColor(RarityEnum rarity) => rarity switch
    {
        RarityEnum.common => new SKColor(0xC6, 0x9F, 0x8B),
        RarityEnum.uncommon => new SKColor(0x99, 0xF8, 0x11),
        RarityEnum.rare => new SKColor(0x37, 0xC1, 0xFF),
        RarityEnum.epic => new SKColor(0xAD, 0x4B, 0xFF),
        RarityEnum.legendary => new SKColor(0xFF, 0xCE, 0x2B),
        RarityEnum.mythic => new SKColor(0xFF, 0x30, 0x43),
        RarityEnum.exotic => new SKColor(0x26, 0xFB, 0xE9),
        _ => SKColors.White,
    };

    /// <summary>A lighter colour for texts on violet, where some of the colours of <see cref="GetColor"/> are too dark.</summary>
    public static SKColor GetTextColor(RarityEnum rarity)
    {
        var color = GetColor(rarity);
        return new SKColor(Lighten(color.Red), Lighten(color.Green), Lighten(color.Blue));

        static byte Lighten(byte channel) => (byte)(255 - ((255 - channel) * 2 / 5));
    }

    /// <summary>The rarity of a pet, weapon, armor or skill; none for all other types.</summary>
    public static RarityEnum GetRarity(ResourceType resourceType, int resourceId) =>
        PlayerService.GetOwnedItems(resourceType)?.GetRarity(resourceId) ?? RarityEnum.none;

    /// <summary>The letter on a badge, or "none".</summary>
    public static string GetRankRarityString(RarityEnum rarity) => rarity switch
    {
        RarityEnum.common => "E",
        RarityEnum.uncommon => "D",
        RarityEnum.rare => "C",
        RarityEnum.epic => "B",
        RarityEnum.legendary => "A",
        RarityEnum.mythic => "S",
        RarityEnum.exotic => "SS",
        _ => "none",
    };
}
