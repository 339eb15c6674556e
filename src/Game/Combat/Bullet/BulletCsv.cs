using Engine;

namespace Character;

/// <summary>A kind of shot.</summary>
/// <param name="Id">Its name; its key is bullet_ before it.</param>
/// <param name="Drawing">What flies.</param>
/// <param name="Speed">How fast it flies along the road, in units of the world a second.</param>
/// <param name="Gravity">What it loses in height, in units a second for each second: thrown things fly in an arc.</param>
/// <param name="Spin">How fast it turns, in degrees a second; 0 for what points where it flies.</param>
/// <param name="Size">Its size as a share of the drawing.</param>
/// <param name="Impact">The effect where it hits.</param>
public sealed record BulletCsv(
    string Id, string Drawing, float Speed, float Gravity, float Spin, float Size, string Impact)
{
    public static BulletCsv Read(TableRow row) => new(
        row.Key("id").Text, row["drawing"].Text, row["speed"].Float, row["gravity"].Float, row["spin"].Float,
        row["size"].Float, row["impact"].Text);
}
