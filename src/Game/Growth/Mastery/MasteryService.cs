namespace Mastery;

/// <summary>The boards on which the player spends what heroes have learned.</summary>
public sealed class MasteryService() : PlayerServiceBase<PlayerMasteryCollection>(Saved.MasteryCollection)
{
    public int GetMasterPoint() => Collection.MasteryPoint;

    public int GetAscensionPoint() => Collection.AscensionPoint;

    /// <summary>Adds points. Whoever earns them tells so before the hero changes: the first time its levels are counted.</summary>
    public void OnEarnNewMasteryPoint(int points)
    {
        Collection.MasteryPoint += points;
        SavePlayerCollection();
    }

    /// <inheritdoc cref="OnEarnNewMasteryPoint"/>
    public void OnEarnNewAscensionPoint(int points)
    {
        Collection.AscensionPoint += points;
        SavePlayerCollection();
    }

    protected override PlayerMasteryCollection CreatePlayerCollection() => new()
    {
        MasteryPoint = PlayerService.HeroService.GetTotalMasteryPoint(),
        AscensionPoint = PlayerService.HeroService.GetTotalAscensionPoint(),
    };
}
