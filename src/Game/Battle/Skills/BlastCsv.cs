using Gameplay;

namespace Skill;

/// <summary>A kind of explosion. It hits all enemies in its area.</summary>
/// <param name="Id">The id. The key to spawn it is "blast_" with the id.</param>
/// <param name="Drawing">The drawing.</param>
/// <param name="Size">Scale of the drawing.</param>
/// <param name="Width">Width of its area along the road, in units of the world.</param>
/// <param name="Delay">Seconds from the beginning of the visual effect to the hit.</param>
/// <param name="Sound">The family of sounds for the hit.</param>
/// <param name="Shake">Strength of the camera shake if it hits an enemy.</param>
/// <param name="Stain">The kind of stain that it leaves on the ground: earth, fire or ice; empty for none.</param>
public sealed record BlastCsv(
    string Id, string Drawing, float Size, float Width, float Delay, string Sound, CameraShakeLevel Shake, string Stain)
{
    public static BlastCsv Read(TableRow row) => new(
        row.Key("id").Text, row["drawing"].Text, row["size"].Float, row["width"].Float, row["delay"].Float,
        row["sound"].Text, row["shake"].Enum<CameraShakeLevel>(), row["stain"].Text);
}
