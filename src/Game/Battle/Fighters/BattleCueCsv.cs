using Gameplay;

namespace Character;

/// <summary>What is seen and felt when a motion of a fighter comes to one of its events.</summary>
/// <param name="Fighter">Whose motion, such as hero_105; empty for everybody.</param>
/// <param name="Motion">Which motion; empty for all.</param>
/// <param name="Event">Which event of it.</param>
/// <param name="Effect">The drawing of the effect.</param>
/// <param name="Slot">Where on the figure: one of its slots; empty for the ground between its feet.</param>
/// <param name="X">How far before that, in units of its canvas.</param>
/// <param name="Y">How far above that.</param>
/// <param name="Size">How large, as a share of the drawing.</param>
/// <param name="Seconds">How long one lasts that would not end by itself.</param>
/// <param name="Shake">How hard the camera shakes.</param>
public sealed record BattleCueCsv(
    string Fighter, string Motion, string Event, string Effect, string Slot, float X, float Y, float Size,
    float Seconds, CameraShakeLevel Shake)
{
    public static BattleCueCsv Read(TableRow row) => new(
        row["fighter"].Text, row["motion"].Text, row["event"].Text, row["effect"].Text, row["slot"].Text, row["x"].Float,
        row["y"].Float, row["size"].Float, row["seconds"].Float, row["shake"].Enum<CameraShakeLevel>());
}
