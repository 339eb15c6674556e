using Ads;
using Mastery;
using Player;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    // The levels of a hero after this one are expensive.
    private const int LastCheapLevel = 150;

    /// <summary>Watches the first ads, which give a hero.</summary>
    public Habit ClaimFirstAdBonus { get; } = new(FeatureType.change_hero, static () =>
    {
        var ads = Singleton.Of<AdsService>();
        if (ads.CanClaimFirstAdBonus())
        {
            ads.ClaimFirstAdBonus();
        }
        else if (!ads.IsClaimFirstAdBonus() && AdBudget.HasAdsLeft)
        {
            ads.WatchFirstAdBonus(null, AdPlacementType.first_ad_bonus, "");
        }
    });

    /// <summary>
    /// Equips the best hero and trains that hero first. If the stones for the next ascension are missing, trains the
    /// other heroes. All heroes are trained up to the last cheap level before any of them gets an expensive one.
    /// </summary>
    public Habit TrainHeroes { get; } = new(FeatureType.change_hero, static () =>
    {
        var heroes = PlayerService.HeroService;
        int[] heroesByRarity = [.. heroes.GetAllHeroesOwned().OrderByDescending(heroes.GetHeroRarity)];
        heroes.OnEquipHero(heroesByRarity[0]);
        foreach (var maxLevel in (int[])[LastCheapLevel, HeroConstant.HERO_LEVEL_MAX])
        {
            Array.ForEach(heroesByRarity, hero => Train(hero, maxLevel));
        }
    });

    /// <summary>
    /// Whether all heroes have reached the last cheap level, so that gems are better saved for a new hero.
    /// </summary>
    public static bool AreAllHeroesTrained() => PlayerService.HeroService is var heroes &&
        heroes.GetAllHeroesOwned().All(hero => heroes.GetHeroLevel(hero) >= LastCheapLevel);

    /// <summary>
    /// Buys a hero if a land has none or all heroes are trained. Returns whether the player still has to save gems for
    /// that.
    /// </summary>
    public static bool BuyHeroOrSave()
    {
        // The gems that the player gets in about two days.
        const int LowPrice = 2000;
        var heroes = PlayerService.HeroService;
        var maxPrice = AreAllHeroesTrained() ? int.MaxValue
            : PlayerService.WorldLandService.GetNewestLand() > heroes.GetHeroOwnedCount() ? LowPrice
            : 0;
        return heroes.HeroConfigData.GetAllHeroesDetails().FirstOrDefault(hero =>
                hero is { CanBuy: true, SpentMoneyType: MoneyType.gem } && hero.SpentQuantity < maxPrice &&
                !heroes.IsHeroOwned(hero.Id)) is { } heroToBuy &&
            heroes.BuyHero(heroToBuy.Id).LogicCode != LogicCode.SUCCESS;
    }

    /// <summary>Spends points on the nodes with the lowest level.</summary>
    public Habit LearnMastery { get; } = new(FeatureType.mastery, static () =>
    {
        var mastery = PlayerService.MasteryService;
        PointBoard[] boards = MasteryService.IsAscensionUnlocked ? [mastery.Mastery, mastery.Ascension] : [mastery.Mastery];
        foreach (var board in boards)
        {
            while (board.NodeBoard.Nodes.Where(node => board.CanLearn(node.Id))
                       .MinBy(node => board.NodeBoard.GetLevel(node.Id)) is { } lowestNode)
            {
                board.Learn(lowestNode.Id);
            }
        }
    });

    private static void Train(int hero, int maxLevel)
    {
        var heroes = PlayerService.HeroService;
        while (heroes.GetHeroLevel(hero) < maxLevel &&
            (heroes.OnEnhanceHero(hero).LogicCode == LogicCode.SUCCESS || heroes.OnAscensionHero(hero).LogicCode == LogicCode.SUCCESS))
        {
        }
    }
}
