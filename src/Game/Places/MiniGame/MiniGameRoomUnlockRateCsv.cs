namespace MiniGame;

/// <summary>A range of floors, with the kinds of room that they may have.</summary>
/// <param name="Level">The first floor of the range.</param>
/// <param name="MaxLevel">The last floor, or <see cref="MiniGameConstant.INFINITY_LEVEL"/>.</param>
/// <param name="Floors">The kinds of room, each with its weight.</param>
public sealed record MiniGameRoomUnlockRateCsv(int Level, int MaxLevel, IReadOnlyList<MiniGameRoomRate> Floors)
{
    public static MiniGameRoomUnlockRateCsv Read(TableRow row) => new(
        row.Key("level").Int, row["max_level"].Int,
        row["floors"].List(static room => new MiniGameRoomRate(room[0].Enum<MiniGameRoomType>(), room[1].Float)));

    public bool IsInLevel(int floor) =>
        floor >= Level && (MaxLevel == MiniGameConstant.INFINITY_LEVEL || floor <= MaxLevel);
}
