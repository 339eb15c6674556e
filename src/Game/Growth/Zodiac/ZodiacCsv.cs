using Effect;
using Owned;
using Pet;

namespace Zodiac;

/// <summary>A level of the whole sky.</summary>
/// <param name="Level">The level.</param>
/// <param name="ExpRequire">The experience for the step to it.</param>
/// <param name="AttackBuff">What it adds to attack, with all levels below.</param>
/// <param name="HpBuff">What it adds to health.</param>
public sealed record ZodiacLevelCsv(int Level, int ExpRequire, float AttackBuff, float HpBuff)
{
    public static ZodiacLevelCsv Read(TableRow row) =>
        new(row.Level("level"), row["exp"].Int, row["attack"].Float, row["health"].Float);
}

/// <summary>A star.</summary>
/// <param name="Id">Its number, the same in the saves.</param>
/// <param name="ZodiacType">Its sign.</param>
/// <param name="StarRarity">How seldom it is found.</param>
/// <param name="EquipItemType">What kind of thing it holds.</param>
/// <param name="EquipItemId">Which of them: an id, a rarity or a family of pets.</param>
/// <param name="EquipItemLevel">The level that the thing must have.</param>
/// <param name="Buff">What it lends for it.</param>
public sealed record ZodiacStarCsv(
    int Id, ZodiacType ZodiacType, RarityEnum StarRarity, ZodiacEquipType EquipItemType, int EquipItemId, int EquipItemLevel,
    StatBonusCsv Buff)
{
    public static ZodiacStarCsv Read(TableRow row)
    {
        var type = row["holds"][0].Enum<ZodiacEquipType>();
        var which = row["holds"][1];
        return new ZodiacStarCsv(
            row.Key("id").Int, row["sign"].Enum<ZodiacType>(), row["rarity"].Enum<RarityEnum>(), type,
            type switch
            {
                ZodiacEquipType.pet_type => (int)which.Enum<PetType>(),
                _ when type.IsOfRarity() => (int)which.Enum<RarityEnum>(),
                _ => which.Int,
            },
            row["from_level"].Int, StatBonusCsv.Read(row["bonus"]));
    }
}

/// <summary>What a sign gives once all of its stars are found.</summary>
public sealed record ZodiacSignCsv(ZodiacType ZodiacType, EffectData Effect)
{
    public static ZodiacSignCsv Read(TableRow row) => new(row.Key("sign").Enum<ZodiacType>(), EffectData.Read(row["effect"]));
}

/// <summary>Something that a ticket may bring.</summary>
/// <param name="Rate">How often, beside all others.</param>
/// <param name="Reward">What it is.</param>
public sealed record ZodiacRollCsv(float Rate, ResourceItem Reward)
{
    /// <summary>The rarity of which it is any star, or none.</summary>
    public RarityEnum StarRarity =>
        Reward.ResourceType == ResourceType.zodiac_star_random ? (RarityEnum)Reward.ResourceId : RarityEnum.none;

    public static ZodiacRollCsv Read(TableRow row) => new(row["rate"].Float, ResourceItem.Read(row["reward"]));
}
