namespace Player;

/// <summary>A row of the table of heroes.</summary>
/// <param name="Id">The id, such as 101.</param>
/// <param name="HeroRarity">The rarity.</param>
/// <param name="UnlockCondition">Where the player gets the hero.</param>
/// <param name="SpentMoneyType">The currency that it costs.</param>
/// <param name="SpentQuantity">The price; 0 if the hero is not for sale.</param>
/// <param name="OwnedEffects">The bonuses for owning the hero, in the order of the levels that they need.</param>
public sealed record HeroDetailConfigCsv(
    int Id, HeroRarityType HeroRarity, HeroUnlockConditionType UnlockCondition, MoneyType SpentMoneyType, int SpentQuantity,
    IReadOnlyList<HeroOwnedEffectLevelCsv> OwnedEffects)
{
    public bool CanBuy => SpentQuantity > 0;

    public static HeroDetailConfigCsv Read(TableRow row, ILookup<HeroRarityType, HeroOwnedEffectLevelCsv> effects)
    {
        var id = row.Key("id").Int;
        var rarity = row["rarity"].Enum<HeroRarityType>();
        var price = row["price"];
        return new HeroDetailConfigCsv(
            id, rarity, row["unlock_condition"].Enum<HeroUnlockConditionType>(),
            price.IsEmpty ? MoneyType.none : price[0].Enum<MoneyType>(), price.IsEmpty ? 0 : price[1].Int,
            [.. effects[rarity]]);
    }
}
