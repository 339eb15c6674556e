using SkiaSharp;

namespace Shop;

/// <summary>The colours of the packs' names, which match their drawings.</summary>
public static class ShopHelper
{
    private static readonly Dictionary<string, SKColor> TitleColors = new()
    {
        ["hero_pack"] = new(0xFF71A1BD),
        ["mysterious_pack"] = new(0xFF66B59E),
        ["orante_pack"] = new(0xFFA2CE78),
        ["adventure_pack"] = new(0xFFDF8C51),
        ["3_mythic_pack"] = new(0xFFE3CD7D),
        ["magic_pack"] = new(0xFFE3CD7D),
        ["ascension_pack"] = new(0xFFD86FD9),
        ["event_pack_1"] = new(0xFFE3CD7D),
        ["event_pack_2"] = new(0xFFB785D0),
        ["event_pack_3"] = new(0xFFB566B1),
        ["event_pack_4"] = new(0xFFE3CD7D),
        ["event_pack_5"] = new(0xFFB785D0),
        ["christmas_1"] = new(0xFFCFB997),
        ["christmas_2"] = new(0xFFB785D0),
        ["christmas_3"] = new(0xFFDF78EB),
        ["remove_ad"] = new(0xFF71A1BD),
        ["world_land"] = new(0xFFD98135),
        ["event_angry_giant"] = new(0xFFC56F47),
        ["mine"] = new(0xFFB9C36C),
        ["auto_booster"] = new(0xFFC79BE6),
        ["membership"] = new(0xFFE3CD7D),
        ["zodiac"] = new(0xFFAE92E5),
    };

    /// <param name="name">The background of a pack, or its type if it has none. Unknown names give white.</param>
    public static SKColor GetTitleColor(string name) => TitleColors.GetValueOrDefault(name, SKColors.White);
}
