namespace Gameplay.Campaign;

/// <summary>
/// Calculates with the ids of stages. An id consists of difficulty, map and number: 10203 is stage 2-3 of normal.
/// </summary>
public static class CampaignHelper
{
    private const int DifficultyFactor = 10000;
    private const int MapFactor = 100;

    /// <summary>Returns the id of a stage from its difficulty, its map and its number.</summary>
    public static int CalculateCampaignLevel(int difficultLevel, int mediumLevel, int miniLevel) =>
        (difficultLevel * DifficultyFactor) + (mediumLevel * MapFactor) + miniLevel;

    /// <summary>Returns the parts of a stage's id.</summary>
    public static (int Difficulty, int Map, int Stage) SplitStageId(int stage) =>
        (stage / DifficultyFactor, stage / MapFactor % MapFactor, stage % MapFactor);

    /// <summary>Whether there is a stage with this id.</summary>
    public static bool IsStage(int stage) =>
        stage >= CampaignConstant.FirstStage && FromIndex(ToIndex(stage)) == stage;

    /// <summary>Whether a stage is the last one of its map.</summary>
    public static bool IsEndOfMap(int stage) => SplitStageId(stage).Stage == CampaignConstant.LevelMax;

    public static int GetNextCampaignLevel(int currentLevel) => FromIndex(ToIndex(currentLevel) + 1);

    /// <summary>Returns the previous stage, or the first stage if there is none.</summary>
    public static int GetPreviousCampaignLevel(int currentLevel) =>
        FromIndex(Math.Max(ToIndex(currentLevel) - 1, ToIndex(CampaignConstant.FirstStage)));

    /// <summary>
    /// Returns the number of stages from the first to the second, or 0 if the second one comes before the first.
    /// </summary>
    public static int GetLevelGap(int firstLevel, int secondLevel) => Math.Max(0, ToIndex(secondLevel) - ToIndex(firstLevel));

    /// <summary>Returns the name of a stage.</summary>
    public static string GetLocalizeStage(int currentLevel)
    {
        var (difficulty, map, stage) = SplitStageId(currentLevel);
        return difficulty <= (int)CampaignDifficultLevel.legendary
            ? $"{GetName((CampaignDifficultLevel)difficulty)} {map}-{stage}"
            : $"{GetName(CampaignDifficultLevel.endless)}-{difficulty - (int)CampaignDifficultLevel.legendary} {map}-{stage}";
    }

    /// <summary>Returns the name of the map of a stage.</summary>
    public static string GetLocalizeMap(int stage) => TextOf(LocalizeConstant.MAP_NAME_X, SplitStageId(stage).Map);

    private static string GetName(CampaignDifficultLevel difficulty) => Text(difficulty.ToString());

    // Returns how many stages lie before this one, counted from difficulty 0.
    private static int ToIndex(int stage)
    {
        var (difficulty, map, number) = SplitStageId(stage);
        return (((difficulty * CampaignConstant.LevelMax) + map - 1) * CampaignConstant.LevelMax) + number - 1;
    }

    private static int FromIndex(int index)
    {
        var map = index / CampaignConstant.LevelMax;
        return CalculateCampaignLevel(
            map / CampaignConstant.LevelMax, (map % CampaignConstant.LevelMax) + 1, (index % CampaignConstant.LevelMax) + 1);
    }
}
