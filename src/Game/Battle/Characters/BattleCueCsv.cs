using Gameplay;

namespace Character;

/// <summary>A visual effect and a camera shake that go with an event of a fighter's animation.</summary>
/// <param name="Fighter">The fighter, such as hero_105; empty for all.</param>
/// <param name="Motion">The animation; empty for all.</param>
/// <param name="Event">The event of that animation.</param>
/// <param name="Effect">The drawing of the effect.</param>
/// <param name="Slot">The slot of the skeleton at which it appears; empty for the ground between the feet.</param>
/// <param name="X">Distance in front of that point, in units of the figure's canvas.</param>
/// <param name="Y">Height above that point, in the same units.</param>
/// <param name="Size">Scale of the drawing.</param>
/// <param name="Seconds">Seconds after which an effect that loops is ended; 0 for one that ends by itself.</param>
/// <param name="Shake">Strength of the camera shake.</param>
public sealed record BattleCueCsv(
    string Fighter, string Motion, string Event, string Effect, string Slot, float X, float Y, float Size,
    float Seconds, CameraShakeLevel Shake)
{
    public static BattleCueCsv Read(TableRow row) => new(
        row["fighter"].Text, row["motion"].Text, row["event"].Text, row["effect"].Text, row["slot"].Text, row["x"].Float,
        row["y"].Float, row["size"].Float, row["seconds"].Float, row["shake"].Enum<CameraShakeLevel>());
}
