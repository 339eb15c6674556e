using Effect;
using Owned;
using Pet;

namespace Zodiac;

/// <summary>A level of the zodiac.</summary>
/// <param name="Level">The level.</param>
/// <param name="ExpRequire">The experience that it takes to reach the level from the one before.</param>
/// <param name="AttackBuff">The bonus on attack, including those of all lower levels.</param>
/// <param name="HpBuff">The bonus on health, including those of all lower levels.</param>
public sealed record ZodiacLevelCsv(int Level, int ExpRequire, float AttackBuff, float HpBuff)
{
    public static ZodiacLevelCsv Read(TableRow row) =>
        new(row.Level("level"), row["exp"].Int, row["attack"].Float, row["health"].Float);
}

/// <summary>A row of the table of stars.</summary>
/// <param name="Id">The id, which is saved.</param>
/// <param name="ZodiacType">Its sign.</param>
/// <param name="StarRarity">The rarity, which decides how often the star is found.</param>
/// <param name="EquipItemType">The kind of items that it can hold.</param>
/// <param name="EquipItemId">Which of them: an id, a rarity or a type of pets.</param>
/// <param name="EquipItemLevel">The lowest level that the item may have.</param>
/// <param name="Buff">The bonus while it holds an item.</param>
public sealed record ZodiacStarCsv(
    int Id, ZodiacType ZodiacType, RarityEnum StarRarity, ZodiacEquipType EquipItemType, int EquipItemId, int EquipItemLevel,
    StatBonusCsv Buff)
{
    public static ZodiacStarCsv Read(TableRow row)
    {
        var type = row["holds"][0].Enum<ZodiacEquipType>();
        var target = row["holds"][1];
        return new ZodiacStarCsv(
            row.Key("id").Int, row["sign"].Enum<ZodiacType>(), row["rarity"].Enum<RarityEnum>(), type,
            type switch
            {
                ZodiacEquipType.pet_type => (int)target.Enum<PetType>(),
                _ when type.IsOfRarity() => (int)target.Enum<RarityEnum>(),
                _ => target.Int,
            },
            row["from_level"].Int, StatBonusCsv.Read(row["bonus"]));
    }
}

/// <summary>The bonus of a sign once all of its stars are found.</summary>
public sealed record ZodiacSignCsv(ZodiacType ZodiacType, EffectData Effect)
{
    public static ZodiacSignCsv Read(TableRow row) => new(row.Key("sign").Enum<ZodiacType>(), EffectData.Read(row["effect"]));
}

/// <summary>A possible reward for a ticket.</summary>
/// <param name="Rate">The chance, relative to the rates of all rewards.</param>
public sealed record ZodiacRollCsv(float Rate, ResourceItem Reward)
{
    /// <summary>If the reward is a random star of a given rarity, this rarity; otherwise none.</summary>
    public RarityEnum StarRarity =>
        Reward.ResourceType == ResourceType.zodiac_star_random ? (RarityEnum)Reward.ResourceId : RarityEnum.none;

    public static ZodiacRollCsv Read(TableRow row) => new(row["rate"].Float, ResourceItem.Read(row["reward"]));
}
