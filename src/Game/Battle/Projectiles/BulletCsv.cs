using Gameplay;

namespace Character;

/// <summary>A kind of projectile.</summary>
/// <param name="Id">The id. The key to spawn it is "bullet_" with the id.</param>
/// <param name="Drawings">The drawings. If there are several, each projectile shows a random one.</param>
/// <param name="Speed">Speed in units of the world per second.</param>
/// <param name="Path">The trajectory.</param>
/// <param name="Spin">Rotation in degrees per second; 0 for projectiles that point in the direction of flight.</param>
/// <param name="Size">Scale of the drawing.</param>
/// <param name="Impact">The visual effect of a hit.</param>
/// <param name="ImpactSize">Scale of that effect's drawing.</param>
/// <param name="Sound">The family of hit sounds.</param>
/// <param name="Blast">The explosion at the position it was aimed at; empty for those that hit one enemy.</param>
/// <param name="Shake">Strength of the camera shake when it hits or explodes.</param>
/// <param name="StickTime">Seconds for which it sticks in its target after the hit.</param>
public sealed record BulletCsv(
    string Id, IReadOnlyList<string> Drawings, float Speed, BulletPath Path, float Spin, float Size, string Impact,
    float ImpactSize, string Sound, string Blast, CameraShakeLevel Shake, float StickTime)
{
    public static BulletCsv Read(TableRow row) => new(
        row.Key("id").Text, row["drawings"].List(static drawing => drawing.Text), row["speed"].Float,
        BulletPath.Read(row["path"]), row["spin"].Float, row["size"].Float, row["impact"].Text, row["impact_size"].Float,
        row["sound"].Text, row["blast"].Text, row["shake"].Enum<CameraShakeLevel>(), row["rest"].Float);
}
