namespace WorldLand;

/// <summary>The player's lands.</summary>
public sealed class WorldLandService
{
    /// <summary>A land, or none as long as it is not the player's.</summary>
    public PlayerLand? GetPlayerLand(int landId) => null;
}
