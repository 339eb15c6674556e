using Gacha;
using Tracking;

namespace GachaChest;

/// <summary>Opens chests with gear, skills and pets. Their items don't count as summons.</summary>
public sealed class GachaChestService
{
    private readonly GachaChestConfigData config = Singleton.Of<LoadResourceService>().LoadCsv<GachaChestConfigData>();

    /// <summary>Draws the items of chests by the chances of the player's highest summon level.</summary>
    /// <returns>The items, or null if there is no such chest, which then stays closed.</returns>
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

    /// <summary>Opens chests that an earlier version of the game did not know and kept. Returns their items.</summary>
    public ResultCodeWithRewards OpenKnownChests() => ResourceService.Give(
        PlayerService.GachaService.TakeKnownChests(chest => config.GetAmountGacha(chest.ResourceId) is not null),
        EarnSource.gacha, null, ResourceFromType.normal);
}
