namespace MiniGame;

/// <summary>The kinds of room that some floors may have, each with its weight.</summary>
/// <param name="Level">The first of these floors.</param>
/// <param name="MaxLevel">The last one, or <see cref="MiniGameConstant.INFINITY_LEVEL"/>.</param>
/// <param name="Floors">The rooms.</param>
public sealed record MiniGameRoomUnlockRateCsv(int Level, int MaxLevel, IReadOnlyList<MiniGameRoomRate> Floors)
{
    public static MiniGameRoomUnlockRateCsv Read(TableRow row) => new(
        row.Key("level").Int, row["max_level"].Int,
        row["floors"].List(static room => new MiniGameRoomRate(room[0].Enum<MiniGameRoomType>(), room[1].Float)));

    public bool IsInLevel(int floor) =>
        floor >= Level && (MaxLevel == MiniGameConstant.INFINITY_LEVEL || floor <= MaxLevel);
}
