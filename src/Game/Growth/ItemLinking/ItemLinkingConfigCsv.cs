using Effect;

namespace ItemLinking;

/// <summary>A link set: items that give a bonus once the player owns all of them and has raised the set.</summary>
/// <param name="Type">Whether its items are weapons, skills or pets.</param>
/// <param name="Id">The id, which is saved. It is unique among the link sets of this type.</param>
/// <param name="ItemId">The ids of its items.</param>
/// <param name="Effect">The bonus that each of its levels gives.</param>
public sealed record ItemLinkingConfigCsv(ItemLinkingType Type, int Id, IReadOnlyList<int> ItemId, EffectData Effect)
{
    public static ItemLinkingConfigCsv Read(TableRow row) => new(
        row.Key("type").Enum<ItemLinkingType>(), row.Key("id").Int, row["items"].List(static item => item.Int),
        EffectData.Read(row["effect"]));

    /// <summary>The bonus at a level. At level 0 it is that of level 1, to show what the set will give.</summary>
    public EffectData GetEffectStatData(int level) => Effect with { EffectValue = Effect.EffectValue * Math.Max(level, 1) };
}
