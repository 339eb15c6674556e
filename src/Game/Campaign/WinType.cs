namespace Gameplay.Mode.Campaign.Message;

/// <summary>What was won: a wave, a round of the walk without a boss, a boss, or the last wave before the boss.</summary>
public enum WinType
{
    Normal = 0,
    Loop = 1,
    Boss = 2,
    BeforeBoss = 3,
}
