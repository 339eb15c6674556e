using Effect;

namespace ItemLinking;

/// <summary>A link set: things that belong together, and what they give.</summary>
/// <param name="Type">What it is made of.</param>
/// <param name="Id">Its number among the sets of its kind, the same in the saves.</param>
/// <param name="ItemId">Its members.</param>
/// <param name="Effect">What each of its levels gives.</param>
public sealed record ItemLinkingConfigCsv(ItemLinkingType Type, int Id, IReadOnlyList<int> ItemId, EffectData Effect)
{
    public static ItemLinkingConfigCsv Read(TableRow row) => new(
        row.Key("type").Enum<ItemLinkingType>(), row.Key("id").Int, row["items"].List(static item => item.Int),
        EffectData.Read(row["effect"]));

    /// <summary>What it gives at a level. A set that has not grown yet tells what its first level will give.</summary>
    public EffectData GetEffectStatData(int level) => Effect with { EffectValue = Effect.EffectValue * Math.Max(level, 1) };
}
