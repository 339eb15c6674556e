namespace Ring;

/// <summary>How a run through the ring dungeon ended.</summary>
public enum RingBattleResult
{
    clear = 0,
    lose = 1,
    give_up = 2,
}
