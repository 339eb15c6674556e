namespace WorldLand;

/// <summary>A land of the player.</summary>
public sealed class PlayerLand
{
    public int LandId { get; set; }

    public int Level { get; set; }
}
