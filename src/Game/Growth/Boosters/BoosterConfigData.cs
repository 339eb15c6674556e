namespace Booster;

/// <summary>The tables of boosters, and of the VIP levels that ads raise.</summary>
public sealed class BoosterConfigData : IConfigData<BoosterConfigData>
{
    private BoosterConfigData(Content content)
    {
        Boosters = content.ReadTable("boosters").Read(BoosterBuffConfigCsv.Read);
        VipLevels = content.ReadTable("vip_levels").Read(BoosterVipLevelCsv.Read);
    }

    public IReadOnlyList<BoosterBuffConfigCsv> Boosters { get; }

    public IReadOnlyList<BoosterVipLevelCsv> VipLevels { get; }

    public static BoosterConfigData Load(Content content) => new(content);
}
