using Gameplay;

namespace Skill;

/// <summary>A kind of burst, which hits all who stand in it.</summary>
/// <param name="Id">Its name; its key is blast_ before it.</param>
/// <param name="Drawing">What is seen of it.</param>
/// <param name="Size">Its size as a share of the drawing.</param>
/// <param name="Width">How much of the road it covers, in units of the world.</param>
/// <param name="Delay">The seconds from its first light to its hit.</param>
/// <param name="Sound">What is heard of its hit.</param>
/// <param name="Shake">How hard the camera shakes when it hits somebody.</param>
/// <param name="Stain">What it leaves on the ground for a while: earth, fire, ice or nothing.</param>
public sealed record BlastCsv(
    string Id, string Drawing, float Size, float Width, float Delay, string Sound, CameraShakeLevel Shake, string Stain)
{
    public static BlastCsv Read(TableRow row) => new(
        row.Key("id").Text, row["drawing"].Text, row["size"].Float, row["width"].Float, row["delay"].Float,
        row["sound"].Text, row["shake"].Enum<CameraShakeLevel>(), row["stain"].Text);
}
