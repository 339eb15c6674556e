namespace WorldLand;

/// <summary>The tables of the world land.</summary>
public sealed class WorldLandConfigData : IConfigData<WorldLandConfigData>
{
    private readonly IReadOnlyList<WorldQuestCsv> quests;

    private WorldLandConfigData(Content content)
    {
        AdConfig = content.ReadTable("land_common").Read(WorldLandAdConfigCsv.Read)[0];
        Lands = content.ReadTable("lands").Read(LandDataCsv.Read);
        Heroes = content.ReadTable("land_heroes").Read(WorldLandHeroConfigCsv.Read);
        Levels = content.ReadTable("world_levels").Read(WorldLevelDataCsv.Read);
        quests = content.ReadTable("land_quests").Read(WorldQuestCsv.Read);
    }

    public WorldLandAdConfigCsv AdConfig { get; }

    /// <summary>All lands, in the order of their numbers.</summary>
    public IReadOnlyList<LandDataCsv> Lands { get; }

    /// <summary>The heroes who can live on a land, in the order in which they are shown.</summary>
    public IReadOnlyList<WorldLandHeroConfigCsv> Heroes { get; }

    /// <summary>The levels of the world, from 1.</summary>
    public IReadOnlyList<WorldLevelDataCsv> Levels { get; }

    public static WorldLandConfigData Load(Content content) => new(content);

    public LandDataCsv? GetLandData(int landId) => Lands.ElementAtOrDefault(landId - 1);

    public WorldLevelDataCsv? GetWorldLevelData(int level) => Levels.ElementAtOrDefault(level - 1);

    public WorldQuestCsv? GetWorldQuestData(int questId) => quests.ElementAtOrDefault(questId - 1);

    public WorldLandHeroConfigCsv? GetHeroConfigData(int heroId)
    {
        foreach (var hero in Heroes)
        {
            if (hero.HeroId == heroId)
            {
                return hero;
            }
        }

        return null;
    }

    /// <summary>Returns the world level that unlocks a land, or 0 if no level does.</summary>
    public int GetLandUnlockLevelRequired(int landId) => Levels.FirstOrDefault(level =>
        level.Reward.ResourceType == ResourceType.land && level.Reward.ResourceId == landId)?.Level ?? 0;
}
