namespace MiniGame;

/// <summary>How many rewards a kind of room hides. The player has to find them all to reach the next floor.</summary>
public sealed record MiniGameRoomConfig(MiniGameRoomType RoomType, int MaxReward)
{
    private const int CellCount = MiniGameConstant.ROW * MiniGameConstant.COLUMN;

    public static MiniGameRoomConfig Read(TableRow row)
    {
        var cell = row["max_reward"];
        return new MiniGameRoomConfig(row.Key("room_type").Enum<MiniGameRoomType>(),
            cell.Int is >= 0 and <= CellCount and var count ? count : throw cell.Error($"must lie between 0 and {CellCount}"));
    }
}
