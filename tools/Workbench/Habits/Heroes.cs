using Ads;
using Mastery;
using Player;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    // From here on levels grow dear.
    private const int LastCheapLevel = 150;

    /// <summary>The first ads bring a hero.</summary>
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
    /// The best hero fights, and is trained first; while that one waits for stones, the others are. Where levels grow dear, the
    /// others catch up.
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

    /// <summary>Whether everybody has come to where levels grow dear. Then the next hero is worth waiting for.</summary>
    public static bool IsEverybodyTrained() => PlayerService.HeroService is var heroes &&
        heroes.GetAllHeroesOwned().All(hero => heroes.GetHeroLevel(hero) >= LastCheapLevel);

    /// <summary>
    /// Buys a hero if there is a land where nobody lives, or everybody is trained, and tells whether gems are saved for that.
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

    /// <summary>Points go to whatever has been learned least.</summary>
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
