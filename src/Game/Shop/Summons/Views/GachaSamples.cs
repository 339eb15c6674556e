using Tracking;

namespace Gacha;

/// <summary>States of a player's summons for developers to look at.</summary>
internal static class GachaSamples
{
    /// <summary>Some gems, these summon levels and a little more, and an ad that is on its way.</summary>
    public static void Fill(int gear, int skill, int pet)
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
        service.GetPlayerGacha(GachaType.skill).Ads.Watched = 0;
    }

    /// <summary>A batch on a summon level, already the player's.</summary>
    public static Sample Batch(string name, GachaType type, int amount, int level)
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
