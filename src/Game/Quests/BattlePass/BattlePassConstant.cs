namespace BattlePass;

/// <summary>The constants of the battle pass.</summary>
public static class BattlePassConstant
{
    public const int DEFAULT_LEVEL = 1;
    public const int DEFAULT_EXP = 0;
    public const int MAX_LEVEL = 30;
    public const int EXP_PER_LEVEL = 20;

    public const int SEASON_DAYS = 30;
}
