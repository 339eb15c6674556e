using Effect;

namespace Gameplay.Dungeon;

/// <summary>An effect that a card of the ring dungeon can have.</summary>
/// <param name="Type">Whether the effect is for the hero or for the ring.</param>
/// <param name="Rate">The weight with which it is drawn.</param>
/// <param name="Effect">The effect on level 1.</param>
/// <param name="EnhanceValue">The amount that each further level adds.</param>
public sealed record RingOptionConfigCsv(RingDungeonEnhanceType Type, float Rate, EffectData Effect, float EnhanceValue)
{
    public static RingOptionConfigCsv Read(TableRow row)
    {
        row.Key("id");
        var (effect, growth) = EffectData.ReadWithEnhanceValue(row["effect"]);
        return new RingOptionConfigCsv(row["type"].Enum<RingDungeonEnhanceType>(), row["weight"].Float, effect, growth);
    }
}
