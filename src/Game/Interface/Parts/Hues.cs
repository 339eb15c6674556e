using UnlockFeature;

namespace UI;

/// <summary>The colour of each area of the game: the name of a colour ramp for its views and effects.</summary>
public static class Hues
{
    /// <summary>The main screen and the heroes, and everything that belongs to no other area.</summary>
    public const string Home = "violet";
    public const string Items = "sky";
    public const string Dungeons = "rose";
    public const string Expedition = "leaf";
    public const string Shop = "ember";
    public const string WorldLand = "teal";
    public const string MiniGame = "sky";
    public const string Mine = "violet";
    public const string Artifacts = "gold";
    public const string Forge = "ember";
    public const string Alchemy = "leaf";
    public const string Zodiac = "royal";
    public const string Relics = "teal";
    public const string Season = "gold";
    public const string Quests = "wood";
    public const string AngryGiant = "ruby";
    public const string EventSummon = "leaf";
    public const string NewYear = "ruby";

    /// <summary>Views about the program and not about the game's world: settings, accounts, versions.</summary>
    public const string App = "stone";

    /// <summary>Enemies, and warnings about actions that can't be undone.</summary>
    public const string Danger = "ruby";

    /// <summary>Returns the colour of a rarity.</summary>
    public static string Of(RarityEnum rarity) => rarity switch
    {
        RarityEnum.common => "umber",
        RarityEnum.uncommon => "leaf",
        RarityEnum.rare => "sky",
        RarityEnum.legendary => "gold",
        RarityEnum.mythic => "ruby",
        RarityEnum.exotic => "teal",
        _ => Home,
    };

    /// <summary>Returns the colour of the area that a feature belongs to.</summary>
    public static string Of(FeatureType feature) => feature switch
    {
        FeatureType.item or FeatureType.item_linking or (>= FeatureType.skill and <= FeatureType.pet_slot5) => Items,
        FeatureType.dungeon or (>= FeatureType.gem_dungeon and <= FeatureType.ring_dungeon) => Dungeons,
        FeatureType.daily_quest or FeatureType.diary => Quests,
        FeatureType.expedition => Expedition,
        FeatureType.research => Alchemy,
        FeatureType.world_land => WorldLand,
        FeatureType.zodiac => Zodiac,
        FeatureType.artifact => Artifacts,
        FeatureType.membership => Shop,
        FeatureType.event_angry_giant => AngryGiant,
        FeatureType.event_summon => EventSummon,
        _ => Home,
    };

    /// <summary>
    /// Returns a <see cref="Node.PaletteSwap"/> that replaces the colours of <see cref="Home"/> with a hue.
    /// </summary>
    public static string GetPaletteSwap(string hue) => $"{Home}>{hue} dusk>dusk_{hue}";
}
