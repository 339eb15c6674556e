using SkiaSharp;

namespace Shop;

/// <summary>The tables with all packs of the shop.</summary>
public sealed class ShopDataConfig : IConfigData<ShopDataConfig>
{
    private readonly Dictionary<string, SKColor> nameColors;

    private ShopDataConfig(Content content)
    {
        BundlePacks = Read("shop_bundles");
        LimitedPacks = Read("shop_limited");
        SpecialPacks = Read("shop_special");
        GemPacks = Read("shop_gems");
        HeroPackHeroIds = content.ReadTable("shop_heroes").Read(static row => row.Key("hero").Int);
        (FirstPurchaseHeroId, FirstQuestWithSales) =
            content.ReadTable("shop_offers").Read(static row => (row["first_purchase_hero"].Int, row["sale_quest"].Int))[0];
        nameColors = content.ReadTable("shop_colors")
            .Read(static row => (Picture: row.Key("picture").Text, Color: row["name_color"].Value(SKColor.Parse)))
            .ToDictionary(static row => row.Picture, static row => row.Color);

        IReadOnlyList<ShopIAPCsv> Read(string name) => content.ReadTable(name).Read(ShopIAPCsv.Read);
    }

    public IReadOnlyList<ShopIAPCsv> BundlePacks { get; }

    /// <summary>The daily and the weekly packs.</summary>
    public IReadOnlyList<ShopIAPCsv> LimitedPacks { get; }

    public IReadOnlyList<ShopIAPCsv> SpecialPacks { get; }

    public IReadOnlyList<ShopIAPCsv> GemPacks { get; }

    /// <summary>The heroes that can be chosen for the hero pack, in the order in which they are offered.</summary>
    public IReadOnlyList<int> HeroPackHeroIds { get; }

    /// <summary>The hero for the first purchase.</summary>
    public int FirstPurchaseHeroId { get; }

    /// <summary>
    /// The main quest from which on sales are announced when the game starts, and once when it has been claimed.
    /// </summary>
    public int FirstQuestWithSales { get; }

    public static ShopDataConfig Load(Content content) => new(content);

    /// <summary>Returns the colour of a pack's name that matches the pack's picture, or white if there is none.</summary>
    public SKColor GetNameColor(string picture) => nameColors.GetValueOrDefault(picture, SKColors.White);
}
