namespace Gameplay.Mode.Campaign.Message;

/// <summary>The type of a win: over a wave, the wave that repeats without a boss, a boss, or the last wave before one.</summary>
public enum WinType
{
    Normal = 0,
    Loop = 1,
    Boss = 2,
    BeforeBoss = 3,
}
