using Ads;
using Mastery;
using Player;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    // The levels after this one are expensive.
    private const int LastCheapLevel = 150;

    /// <summary>Watches the ads that bring the first hero.</summary>
    public Habit WatchForAHero { get; } = new(FeatureType.change_hero, static () =>
    {
        var ads = Singleton.Of<AdsService>();
        if (ads.CanClaimFirstAdBonus())
        {
            ads.ClaimFirstAdBonus();
        }
        else if (!ads.IsClaimFirstAdBonus() && AdPatience.IsLeft)
        {
            ads.WatchFirstAdBonus(null, AdPlacementType.first_ad_bonus, "");
        }
    });

    /// <summary>
    /// Equips the best hero, and trains that one first, then the others while it lacks stones. All heroes are trained
    /// up to the last cheap level before any gets an expensive one.
    /// </summary>
    public Habit RaiseHeroes { get; } = new(FeatureType.change_hero, static () =>
    {
        var heroes = PlayerService.HeroService;
        int[] best = [.. heroes.GetAllHeroesOwned().OrderByDescending(heroes.GetHeroRarity)];
        heroes.OnEquipHero(best[0]);
        foreach (var last in (int[])[LastCheapLevel, HeroConstant.HERO_LEVEL_MAX])
        {
            Array.ForEach(best, hero => Train(hero, last));
        }
    });

    /// <summary>
    /// Whether all heroes have reached the last cheap level, so that gems are better saved for a new hero.
    /// </summary>
    public static bool IsEverybodyTrained() => PlayerService.HeroService is var heroes &&
        heroes.GetAllHeroesOwned().All(hero => heroes.GetHeroLevel(hero) >= LastCheapLevel);

    /// <summary>
    /// Buys a hero if a land is empty or all heroes are trained. Returns whether the player saves gems for that.
    /// </summary>
    public static bool SavesForHero()
    {
        const int TwoDays = 2000;
        var heroes = PlayerService.HeroService;
        var most = IsEverybodyTrained() ? int.MaxValue
            : PlayerService.WorldLandService.GetNewestLand() > heroes.GetHeroOwnedCount() ? TwoDays
            : 0;
        return heroes.HeroConfigData.GetAllHeroesDetails().FirstOrDefault(hero =>
                hero is { CanBuy: true, SpentMoneyType: MoneyType.gem } && hero.SpentQuantity < most &&
                !heroes.IsHeroOwned(hero.Id)) is { } next &&
            heroes.BuyHero(next.Id).LogicCode != LogicCode.SUCCESS;
    }

    /// <summary>Spends points on the nodes with the lowest level.</summary>
    public Habit LearnMastery { get; } = new(FeatureType.mastery, static () =>
    {
        var mastery = PlayerService.MasteryService;
        PointBoard[] boards = MasteryService.IsAscensionOpen ? [mastery.Mastery, mastery.Ascension] : [mastery.Mastery];
        foreach (var board in boards)
        {
            while (board.Nodes.Nodes.Where(node => board.CanLearn(node.Id)).MinBy(node => board.Nodes.GetLevel(node.Id)) is { } next)
            {
                board.Learn(next.Id);
            }
        }
    });

    private static void Train(int hero, int last)
    {
        var heroes = PlayerService.HeroService;
        while (heroes.GetHeroLevel(hero) < last &&
            (heroes.OnEnhanceHero(hero).LogicCode == LogicCode.SUCCESS || heroes.OnAscensionHero(hero).LogicCode == LogicCode.SUCCESS))
        {
        }
    }
}
