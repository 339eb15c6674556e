namespace Gameplay.Mode.Campaign.Message;

/// <summary>What was won: a wave, the wave that repeats without a boss, a boss, or the last wave before one.</summary>
public enum WinType
{
    Normal = 0,
    Loop = 1,
    Boss = 2,
    BeforeBoss = 3,
}
