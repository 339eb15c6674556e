using Effect;
using Tracking;

namespace Mastery;

/// <summary>The two boards on which the player spends the points that heroes earn: mastery and ascension.</summary>
public sealed class MasteryService : PlayerServiceBase<PlayerMasteryCollection>
{
    public MasteryService()
        : base(Saved.MasteryCollection)
    {
        var config = Singleton.Of<LoadResourceService>().LoadCsv<MasteryConfigData>();
        Mastery = new PointBoard(config.Mastery, () => Collection.Mastery, SavePlayerCollection)
        {
            GetTotalPoint = static () => PlayerService.HeroService.GetTotalMasteryPoint(),
            ResetSource = SpendSource.reset_mastery,
        };
        Ascension = new PointBoard(config.Ascension, () => Collection.Ascension, SavePlayerCollection)
        {
            GetTotalPoint = static () => PlayerService.HeroService.GetTotalAscensionPoint(),
            ResetSource = SpendSource.reset_ascension,
        };
    }

    public PointBoard Mastery { get; }

    public PointBoard Ascension { get; }

    /// <summary>Whether any hero is above level 100, which unlocks the ascension board.</summary>
    public static bool IsAscensionUnlocked => PlayerService.HeroService.GetTotalAscensionPoint() > 0;

    public int GetMasterPoint() => Mastery.Points;

    public int GetAscensionPoint() => Ascension.Points;

    /// <summary>
    /// Adds points that the player can spend on the board. Has to be called before the hero's level changes: the first
    /// call creates the saved data with the points for all present levels of heroes, so the new level would count
    /// twice.
    /// </summary>
    public void OnEarnNewMasteryPoint(int points) => Mastery.OnEarnNewPoint(points);

    /// <inheritdoc cref="OnEarnNewMasteryPoint"/>
    public void OnEarnNewAscensionPoint(int points) => Ascension.OnEarnNewPoint(points);

    /// <summary>The effects of all learned nodes.</summary>
    public IEnumerable<EffectData> GetAllActiveMasteryEffects() => Mastery.NodeBoard.GetEffects().Concat(Ascension.NodeBoard.GetEffects());

    protected override PlayerMasteryCollection CreatePlayerCollection()
    {
        var collection = new PlayerMasteryCollection();
        collection.Mastery.Points = PlayerService.HeroService.GetTotalMasteryPoint();
        collection.Ascension.Points = PlayerService.HeroService.GetTotalAscensionPoint();
        return collection;
    }
}
