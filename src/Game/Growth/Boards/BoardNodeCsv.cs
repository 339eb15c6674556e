using Effect;

namespace Boards;

/// <summary>A node of a board of lasting bonuses. Players learn it level by level.</summary>
/// <param name="Id">The id, which is saved.</param>
/// <param name="Line">The line in which it stands, counted from 1.</param>
/// <param name="LevelMax">Its last level, or -1 if it has none.</param>
/// <param name="Cost">The price of the first level, in the currency of the board. In alchemy, further levels cost more.</param>
/// <param name="Requires">The nodes that must have been learned before, and up to which level.</param>
/// <param name="Effect">The effect at level 1.</param>
/// <param name="EnhanceValue">What each further level adds.</param>
public sealed record BoardNodeCsv(
    int Id, int Line, int LevelMax, int Cost, IReadOnlyList<BoardRequirement> Requires, EffectData Effect, float EnhanceValue)
{
    public bool HasNoMaxLevel => LevelMax < 0;

    /// <summary>
    /// Reads a row. The effect may end with what each further level adds, as in hero_dodge::0.02:add:hero:::0.005. If
    /// it doesn't, each level adds as much as the first one gives.
    /// </summary>
    public static BoardNodeCsv Read(TableRow row)
    {
        var effect = EffectData.Read(row["effect"]);
        var growth = row["effect"][7];
        return new BoardNodeCsv(
            row.Key("id").Int, row["line"].Int, row["level_max"].Int, row["cost"].Int,
            row["requires"].List(static require => new BoardRequirement(require[0].Int, require[1].Int)),
            effect, growth.IsEmpty ? effect.EffectValue : growth.Float);
    }

    /// <summary>The effect at a level. At level 0 its value is 0.</summary>
    public EffectData GetEffectData(int level) =>
        level < 1 ? Effect with { EffectValue = 0 } : Effect.AtLevel(level, EnhanceValue);
}
