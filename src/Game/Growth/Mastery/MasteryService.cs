using Effect;
using Tracking;

namespace Mastery;

/// <summary>The two boards on which the player spends what heroes have learned.</summary>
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

    /// <summary>Whether a hero has come far enough for the second board.</summary>
    public static bool IsAscensionOpen => PlayerService.HeroService.GetTotalAscensionPoint() > 0;

    public int GetMasterPoint() => Mastery.Points;

    public int GetAscensionPoint() => Ascension.Points;

    /// <summary>Adds points. Whoever earns them tells so before the hero changes: the first time its levels are counted.</summary>
    public void OnEarnNewMasteryPoint(int points) => Mastery.OnEarnNewPoint(points);

    /// <inheritdoc cref="OnEarnNewMasteryPoint"/>
    public void OnEarnNewAscensionPoint(int points) => Ascension.OnEarnNewPoint(points);

    /// <summary>What all learned nodes give.</summary>
    public IEnumerable<EffectData> GetAllActiveMasteryEffects() => Mastery.Nodes.GetEffects().Concat(Ascension.Nodes.GetEffects());

    protected override PlayerMasteryCollection CreatePlayerCollection()
    {
        var collection = new PlayerMasteryCollection();
        collection.Mastery.Points = PlayerService.HeroService.GetTotalMasteryPoint();
        collection.Ascension.Points = PlayerService.HeroService.GetTotalAscensionPoint();
        return collection;
    }
}
