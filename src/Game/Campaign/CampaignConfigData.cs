using Gameplay.Mode.Campaign.Message;

namespace Gameplay.Campaign;

/// <summary>The tables of the campaign: maps, enemies and gold. After the last row, numbers grow by factors.</summary>
public sealed class CampaignConfigData : IConfigData<CampaignConfigData>
{
    private readonly IReadOnlyList<CampaignSpawnConfigCsv> maps;
    private readonly IReadOnlyList<CampaignSpawnLevelCsv> stages;
    private readonly Dictionary<int, CampaignSpawnLevelCsv> stagesById;
    private readonly CampaignGrowthCsv growth;

    private CampaignConfigData(Content content)
    {
        maps = content.ReadTable("campaign_lands").Read(CampaignSpawnConfigCsv.Read);
        stages = content.ReadTable("campaign_stages").Read(CampaignSpawnLevelCsv.Read);
        stagesById = stages.ToDictionary(static stage => stage.MapId);
        growth = content.ReadTable("campaign_growth").Read(CampaignGrowthCsv.Read)[0];
    }

    public static CampaignConfigData Load(Content content) => new(content);

    /// <summary>Returns the map of a stage. After the last map, the first one follows again.</summary>
    public CampaignSpawnConfigCsv GetSpawnConfigData(int stageId)
    {
        // The table only contains the maps of one difficulty, as they are the same in every difficulty.
        var difficulty = CampaignHelper.SplitStageId(maps[0].StartMap).Difficulty;
        var (_, map, stageNumber) = CampaignHelper.SplitStageId(stageId);
        var stage = CampaignHelper.CalculateCampaignLevel(difficulty, map, stageNumber);
        return maps.LastOrDefault(row => row.StartMap <= stage) ?? maps[0];
    }

    /// <summary>Returns the number of enemies in a wave.</summary>
    public int GetTotalEnemyNumber(int stage) => FindRow(stage).Row.EnemyNumber;

    /// <summary>Returns the enemies of a wave.</summary>
    public CampaignSpawnMessage GetEnemySpawnData(int stage)
    {
        var (row, stagesBeyond) = FindRow(stage);
        return new CampaignSpawnMessage(GetSpawnConfigData(stage).Enemies, row.EnemyNumber,
            Grow(row.Attack, growth.NumberUpAttack, stagesBeyond), Grow(row.Health, growth.NumberUpHealth, stagesBeyond));
    }

    /// <summary>Returns the boss of a stage and its strength, which grows from stage to stage.</summary>
    public CampaignSpawnMessage GetBossSpawnData(int stage)
    {
        var (row, stagesBeyond) = FindRow(stage);
        return new CampaignSpawnMessage([GetSpawnConfigData(stage).GetBoss(stage)], 1,
            Grow(row.BossAttack, growth.NumberUpBossAttack, stagesBeyond), Grow(row.BossHealth, growth.NumberUpBossHealth, stagesBeyond));
    }

    /// <summary>Returns the gold that each enemy of a wave drops.</summary>
    public BigNumber GetEnemyGoldDrop(int stage)
    {
        var (row, stagesBeyond) = FindRow(stage);
        return Grow(row.Gold, growth.NumberUpGold, stagesBeyond);
    }

    private static BigNumber Grow(BigNumber lastRowValue, double factor, int steps) => lastRowValue * Math.Pow(factor, steps);

    // Returns the row of a stage. After the end of the table, returns its last row and the number of stages beyond it.
    private (CampaignSpawnLevelCsv Row, int StagesBeyond) FindRow(int stage) => stagesById.TryGetValue(stage, out var row)
        ? (row, 0)
        : (stages[^1], CampaignHelper.GetLevelGap(stages[^1].MapId, stage));
}
