using Gameplay.Campaign;

namespace IdleReward;

/// <summary>What resting pays.</summary>
/// <remarks>The gold follows from what the foes of a stage drop, so that no stage of the endless road is without its own.</remarks>
public sealed class IdleRewardConfigData : IConfigData<IdleRewardConfigData>
{
    private readonly IReadOnlyList<(int FromStage, int TraitKeys, IReadOnlyList<(RarityEnum, int)> Items)> ranges;
    private readonly CampaignConfigData campaign;

    private IdleRewardConfigData(Content content)
    {
        Config = content.Table("idle_reward").Read(IdleRewardConfigCsv.Read)[^1];
        ranges = content.Table("idle_reward_stages").Read(static row => (
            row.Key("from_stage").Int,
            row["trait_keys"].Int,
            row["items"].List(static item => (item[0].Enum<RarityEnum>(), item[1].Int))));
        campaign = CampaignConfigData.Load(content);
    }

    public IdleRewardConfigCsv Config { get; }

    public static IdleRewardConfigData Load(Content content) => new(content);

    /// <summary>What a full rest pays on a stage.</summary>
    public IdleRewardCsv GetIdleRewardCsv(int campaignLevel)
    {
        var stage = Math.Max(campaignLevel, CampaignConstant.FirstStage);
        var (_, traitKeys, items) = ranges.Last(range => range.FromStage <= stage);
        return new IdleRewardCsv(stage, campaign.GetEnemyGoldDrop(stage) * Config.Foes, traitKeys, items);
    }
}
