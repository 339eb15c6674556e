namespace Gameplay.Campaign;

/// <summary>Counts along the road. The id of a stage is its difficulty, its map and its number: 10203 is normal 2-3.</summary>
public static class CampaignHelper
{
    private const int Difficulty = 10000;
    private const int Map = 100;

    public static int CalculateCampaignLevel(int difficultLevel, int mediumLevel, int miniLevel) =>
        (difficultLevel * Difficulty) + (mediumLevel * Map) + miniLevel;

    /// <summary>The parts of an id.</summary>
    public static (int Difficulty, int Map, int Stage) Split(int stage) =>
        (stage / Difficulty, stage / Map % Map, stage % Map);

    /// <summary>Whether the road has a stage with this id.</summary>
    public static bool IsStage(int stage) =>
        stage >= CampaignConstant.FirstStage && FromNumber(ToNumber(stage)) == stage;

    /// <summary>Whether another land begins behind a stage.</summary>
    public static bool IsEndOfMap(int stage) => Split(stage).Stage == CampaignConstant.LevelMax;

    public static int GetNextCampaignLevel(int currentLevel) => FromNumber(ToNumber(currentLevel) + 1);

    /// <summary>The stage before; before the first one there is none.</summary>
    public static int GetPreviousCampaignLevel(int currentLevel) =>
        FromNumber(Math.Max(ToNumber(currentLevel) - 1, ToNumber(CampaignConstant.FirstStage)));

    /// <summary>How many stages a stage lies behind another one, or none.</summary>
    public static int GetLevelGap(int firstLevel, int secondLevel) => Math.Max(0, ToNumber(secondLevel) - ToNumber(firstLevel));

    /// <summary>What players call a stage.</summary>
    public static string GetLocalizeStage(int currentLevel)
    {
        var (difficulty, map, stage) = Split(currentLevel);
        return difficulty <= (int)CampaignDifficultLevel.legendary
            ? $"{Name((CampaignDifficultLevel)difficulty)} {map}-{stage}"
            : $"{Name(CampaignDifficultLevel.endless)}-{difficulty - (int)CampaignDifficultLevel.legendary} {map}-{stage}";
    }

    /// <summary>The name of the land on which a stage lies.</summary>
    public static string GetLocalizeMap(int stage) => TextOf(LocalizeConstant.MAP_NAME_X, Split(stage).Map);

    private static string Name(CampaignDifficultLevel difficulty) => Text(difficulty.ToString());

    // How many stages lie before it, from the beginning of difficulty 0.
    private static int ToNumber(int stage)
    {
        var (difficulty, map, number) = Split(stage);
        return (((difficulty * CampaignConstant.LevelMax) + map - 1) * CampaignConstant.LevelMax) + number - 1;
    }

    private static int FromNumber(int number)
    {
        var map = number / CampaignConstant.LevelMax;
        return CalculateCampaignLevel(
            map / CampaignConstant.LevelMax, (map % CampaignConstant.LevelMax) + 1, (number % CampaignConstant.LevelMax) + 1);
    }
}
