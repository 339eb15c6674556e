using Gameplay.Campaign;

namespace IdleReward;

/// <summary>The tables of the idle rewards.</summary>
/// <remarks>
/// The gold is calculated from what the enemies of a stage drop, so that the endless campaign needs no rows for it.
/// </remarks>
public sealed class IdleRewardConfigData : IConfigData<IdleRewardConfigData>
{
    private readonly IReadOnlyList<(int FromStage, int TraitKeys, IReadOnlyList<(RarityEnum, int)> Items)> stageRanges;
    private readonly CampaignConfigData campaignConfig;

    private IdleRewardConfigData(Content content)
    {
        Config = content.ReadTable("idle_reward").Read(IdleRewardConfigCsv.Read)[^1];
        stageRanges = content.ReadTable("idle_reward_stages").Read(static row => (
            row.Key("from_stage").Int,
            row["trait_keys"].Int,
            row["items"].List(static item => (item[0].Enum<RarityEnum>(), item[1].Int))));
        campaignConfig = CampaignConfigData.Load(content);
    }

    public IdleRewardConfigCsv Config { get; }

    public static IdleRewardConfigData Load(Content content) => new(content);

    /// <summary>Returns the rewards of a stage for the longest time that is rewarded.</summary>
    public IdleRewardCsv GetIdleRewardCsv(int campaignLevel)
    {
        var stage = Math.Max(campaignLevel, CampaignConstant.FirstStage);
        var (_, traitKeys, items) = stageRanges.Last(range => range.FromStage <= stage);
        return new IdleRewardCsv(stage, campaignConfig.GetEnemyGoldDrop(stage) * Config.EnemiesAtMaxTime, traitKeys, items);
    }
}
