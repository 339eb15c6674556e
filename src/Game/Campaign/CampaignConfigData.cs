using Gameplay.Mode.Campaign.Message;
namespace Gameplay.Campaign;

/// <summary>The tables of the campaign: lands, enemies and gold. After the last row, numbers grow by factors.</summary>
public sealed class CampaignConfigData : IConfigData<CampaignConfigData>
{
    private readonly IReadOnlyList<CampaignSpawnConfigCsv> ranges;
    private readonly IReadOnlyList<CampaignSpawnLevelCsv> stages;
    private readonly Dictionary<int, CampaignSpawnLevelCsv> stagesById;
    private readonly CampaignGrowthCsv growth;

    private CampaignConfigData(Content content)
    {
        ranges = content.Table("campaign_lands").Read(CampaignSpawnConfigCsv.Read);
        stages = content.Table("campaign_stages").Read(CampaignSpawnLevelCsv.Read);
        stagesById = stages.ToDictionary(static stage => stage.MapId);
        growth = content.Table("campaign_growth").Read(CampaignGrowthCsv.Read)[0];
    }

    public static CampaignConfigData Load(Content content) => new(content);

    /// <summary>Returns the land on which a stage lies. After the last land, the first one follows again.</summary>
    public CampaignSpawnConfigCsv GetSpawnConfigData(int stageId)
    {
        // The table holds the lands of one difficulty only, as they are the same in every other.
        var round = CampaignHelper.Split(ranges[0].StartMap).Difficulty;
        var (_, map, number) = CampaignHelper.Split(stageId);
        var stage = CampaignHelper.CalculateCampaignLevel(round, map, number);
        return ranges.LastOrDefault(range => range.StartMap <= stage) ?? ranges[0];
    }

    /// <summary>Returns how many enemies a wave has.</summary>
    public int GetTotalEnemyNumber(int stage) => Find(stage).Row.EnemyNumber;

    /// <summary>Returns the enemies of a wave.</summary>
    public CampaignSpawnMessage GetEnemySpawnData(int stage)
    {
        var (row, gap) = Find(stage);
        return new CampaignSpawnMessage(GetSpawnConfigData(stage).Enemies, row.EnemyNumber,
            Grow(row.Attack, growth.NumberUpAttack, gap), Grow(row.Health, growth.NumberUpHealth, gap));
    }

    public CampaignSpawnMessage GetBossSpawnData(int stage)
    {
        var (row, gap) = Find(stage);
        return new CampaignSpawnMessage([GetSpawnConfigData(stage).GetBoss(stage)], 1,
            Grow(row.BossAttack, growth.NumberUpBossAttack, gap), Grow(row.BossHealth, growth.NumberUpBossHealth, gap));
    }

    /// <summary>Returns the gold that each enemy of a wave drops.</summary>
    public BigNumber GetEnemyGoldDrop(int stage)
    {
        var (row, gap) = Find(stage);
        return Grow(row.Gold, growth.NumberUpGold, gap);
    }

    private static BigNumber Grow(BigNumber last, double factor, int steps) => last * Math.Pow(factor, steps);

    // Returns the row of a stage, or the last row and how many stages lie between.
    private (CampaignSpawnLevelCsv Row, int Gap) Find(int stage) => stagesById.TryGetValue(stage, out var row)
        ? (row, 0)
        : (stages[^1], CampaignHelper.GetLevelGap(stages[^1].MapId, stage));
}
