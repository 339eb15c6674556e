using Gameplay;

namespace Character;

/// <summary>A kind of shot.</summary>
/// <param name="Id">Its name; its key is bullet_ before it.</param>
/// <param name="Drawings">What flies; of several, each shot takes one.</param>
/// <param name="Speed">How fast it flies, in units of the world a second.</param>
/// <param name="Path">The way in which it flies.</param>
/// <param name="Spin">How fast it turns, in degrees a second; 0 for what points where it flies.</param>
/// <param name="Size">Its size as a share of the drawing.</param>
/// <param name="Impact">The effect where it hits.</param>
/// <param name="ImpactSize">The size of that as a share of its drawing.</param>
/// <param name="Sound">What is heard when it hits.</param>
/// <param name="Blast">What bursts where it was aimed; empty for what hits the one it meets.</param>
/// <param name="Shake">How hard the camera shakes when it arrives.</param>
/// <param name="Rest">How many seconds it sticks in whom it has hit.</param>
public sealed record BulletCsv(
    string Id, IReadOnlyList<string> Drawings, float Speed, BulletPath Path, float Spin, float Size, string Impact,
    float ImpactSize, string Sound, string Blast, CameraShakeLevel Shake, float Rest)
{
    public static BulletCsv Read(TableRow row) => new(
        row.Key("id").Text, row["drawings"].List(static drawing => drawing.Text), row["speed"].Float,
        BulletPath.Read(row["path"]), row["spin"].Float, row["size"].Float, row["impact"].Text, row["impact_size"].Float,
        row["sound"].Text, row["blast"].Text, row["shake"].Enum<CameraShakeLevel>(), row["rest"].Float);
}
