using Gacha;
using Tracking;

namespace GachaChest;

/// <summary>Opens chests with gear, skills and pets. They count as no summons.</summary>
public sealed class GachaChestService
{
    private readonly GachaChestConfigData config = Singleton.Of<LoadResourceService>().LoadCsv<GachaChestConfigData>();

    /// <summary>What is in so many chests of a type, each thing as likely as on the player's highest summon level.</summary>
    /// <returns>None if there is no such chest: then it stays closed.</returns>
    public IReadOnlyList<ResourceItem>? GetResourceItems(ResourceItem chest)
    {
        if (config.GetAmountGacha(chest.ResourceId) is not { } quantity)
        {
            Log.Error($"[Gacha Chest] Id chest is not available: {chest.ResourceId}");
            return null;
        }

        var gacha = PlayerService.GachaService;
        var rates = gacha.GachaConfigData.GetGachaRateConfig(gacha.GetMaxLevelGacha());
        var kinds = Enum.GetValues<GachaType>();
        return ResourceService.CombineResources(Enumerable
            .Range(0, quantity * chest.ResourceBigNumber.GetValueInInteger())
            .Select(_ => gacha.DrawOne(kinds[Game.Current.Random.Next(kinds.Length)], rates)));
    }

    /// <summary>Opens chests that an older game had to keep closed, and tells what was in them.</summary>
    public ResultCodeWithRewards OpenKept() => ResourceService.Give(
        PlayerService.GachaService.TakeClosed(chest => config.GetAmountGacha(chest.ResourceId) is not null),
        EarnSource.gacha, null, ResourceFromType.normal);
}
