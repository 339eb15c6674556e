using Effect;

namespace Gameplay.Dungeon;

/// <summary>What a card of the ring dungeon may bring.</summary>
/// <param name="Type">To whom.</param>
/// <param name="Rate">How often it comes, compared to the others.</param>
/// <param name="Effect">What it gives on the first level.</param>
/// <param name="EnhanceValue">What each further level adds.</param>
public sealed record RingOptionConfigCsv(RingDungeonEnhanceType Type, float Rate, EffectData Effect, float EnhanceValue)
{
    public static RingOptionConfigCsv Read(TableRow row)
    {
        row.Key("id");
        var (effect, growth) = EffectData.ReadGrowing(row["effect"]);
        return new RingOptionConfigCsv(row["type"].Enum<RingDungeonEnhanceType>(), row["weight"].Float, effect, growth);
    }
}
