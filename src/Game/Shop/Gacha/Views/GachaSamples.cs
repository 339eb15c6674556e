using Tracking;

namespace Gacha;

/// <summary>Prepares the player's gacha for the <see cref="Sample"/>s of views, examples for developers.</summary>
internal static class GachaSamples
{
    /// <summary>Gives some gems, sets the summon levels, and watches ads, so that a countdown is shown.</summary>
    public static void PrepareGacha(int gear, int skill, int pet)
    {
        var service = PlayerService.GachaService;
        PlayerService.MoneyService.AddMoney(MoneyType.gem, 250);
        foreach (var (type, level) in new[] { (GachaType.gear, gear), (GachaType.skill, skill), (GachaType.pet, pet) })
        {
            service.CheatLevelGacha(type, level);
            service.GetPlayerGacha(type).WatchAdLevel = level * 3;
        }

        service.GachaByAds(GachaType.pet);
        service.GachaByAds(GachaType.skill);
        service.GetPlayerGacha(GachaType.skill).Ads.WatchedCount = 0;
    }

    /// <summary>Returns a sample with a batch drawn on a summon level. The player owns the items already.</summary>
    public static Sample MakeBatchSample(string name, GachaType type, int amount, int level)
    {
        var service = PlayerService.GachaService;
        var rates = service.GachaConfigData.GetGachaRateConfig(level);
        ResourceItem[] items = [.. Enumerable.Range(0, amount).Select(_ => service.DrawOne(type, rates))];
        return new Sample(name, new GachaDataReward(type, items))
        {
            Prepare = () =>
            {
                PlayerService.MoneyService.AddMoney(MoneyType.gem, 250);
                service.CheatLevelGacha(type, level);
                ResourceService.AddAll(items, EarnSource.cheat, null, ResourceFromType.cheat);
            },
            Seconds = 2.2,
        };
    }
}
