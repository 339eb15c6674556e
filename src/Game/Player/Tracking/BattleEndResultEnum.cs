namespace Tracking;

/// <summary>How a battle ended, as it is reported.</summary>
public enum BattleEndResultEnum
{
    lose = 0,
    win = 1,
    other = 2,
}
