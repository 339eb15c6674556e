using Effect;

namespace Boards;

/// <summary>A node of a board: a lasting bonus that is learned level by level.</summary>
/// <param name="Id">Its number, the same in the saves.</param>
/// <param name="Line">The line in which it stands, counted from 1.</param>
/// <param name="LevelMax">Its last level, or -1 if it has none.</param>
/// <param name="Cost">What a level costs, in whatever its board asks for.</param>
/// <param name="Requires">What must have been learned before, and how far.</param>
/// <param name="Effect">What it gives at level 1.</param>
/// <param name="EnhanceValue">What each further level adds.</param>
public sealed record BoardNodeCsv(
    int Id, int Line, int LevelMax, int Cost, IReadOnlyList<BoardRequire> Requires, EffectData Effect, float EnhanceValue)
{
    public bool IsEndless => LevelMax < 0;

    /// <summary>Its effect may end in its growth, if that is not as much again: hero_dodge::0.02:add:hero:::0.005.</summary>
    public static BoardNodeCsv Read(TableRow row)
    {
        var effect = EffectData.Read(row["effect"]);
        var growth = row["effect"][7];
        return new BoardNodeCsv(
            row.Key("id").Int, row["line"].Int, row["level_max"].Int, row["cost"].Int,
            row["requires"].List(static require => new BoardRequire(require[0].Int, require[1].Int)),
            effect, growth.IsEmpty ? effect.EffectValue : growth.Float);
    }

    /// <summary>What it gives at a level; nothing before the first.</summary>
    public EffectData GetEffectData(int level) =>
        level < 1 ? Effect with { EffectValue = 0 } : Effect.AtLevel(level, EnhanceValue);
}
