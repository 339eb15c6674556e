namespace MiniGame;

/// <summary>The tables of the tower: its torches, its rooms, and the rewards under the clouds.</summary>
public sealed class MiniGameConfigData : IConfigData<MiniGameConfigData>
{
    private readonly IReadOnlyList<MiniGameRoomUnlockRateCsv> floors;
    private readonly IReadOnlyList<MiniGameWebReward> finds;
    private readonly Dictionary<MiniGameRoomType, MiniGameRoomConfig> rooms;
    private readonly Dictionary<int, IReadOnlyList<ResourceItem>> chests;

    private MiniGameConfigData(Content content)
    {
        Common = content.Table("tower_common").Read(MiniGameConfig.Read)[0];
        rooms = content.Table("tower_rooms").Read(MiniGameRoomConfig.Read).ToDictionary(static room => room.RoomType);
        floors = [.. content.Table("tower_floors").Read(MiniGameRoomUnlockRateCsv.Read).OrderBy(static range => range.Level)];
        finds = content.Table("tower_finds").Read(MiniGameWebReward.Read);
        chests = content.Table("tower_chests").Read(
            static row => (Id: row.Key("id").Int, Rewards: row["rewards"].List(ResourceItem.Read)))
            .ToDictionary(static chest => chest.Id, static chest => chest.Rewards);
    }

    public MiniGameConfig Common { get; }

    public static MiniGameConfigData Load(Content content) => new(content);

    /// <summary>Returns how many rewards a room hides.</summary>
    public int GetMaxReward(MiniGameRoomType roomType) => rooms[roomType].MaxReward;

    /// <summary>Draws the room of a floor. Floors below the first range use the weights of that one.</summary>
    public MiniGameRoomConfig GetNewRandomRoom(int level, Random random)
    {
        var range = floors.FirstOrDefault(range => range.IsInLevel(level)) ?? floors[0];
        return rooms[Draw(range.Floors, static room => room.Rate, random).RoomType];
    }

    /// <summary>Draws the reward under a cloud.</summary>
    public ResourceItem GetWebRandomReward(Random random) => Draw(finds, static find => find.Rate, random).Reward;

    /// <summary>Returns what a number of chests hold together, or nothing for an unknown kind.</summary>
    public IReadOnlyList<ResourceItem> GetMiniGameChestReward(int id, in BigNumber count)
    {
        var items = new List<ResourceItem>();
        if (count.IsGreaterThanZero())
        {
            foreach (var item in chests.GetValueOrDefault(id) ?? [])
            {
                items.Add(item with { ResourceBigNumber = item.ResourceBigNumber * count });
            }
        }

        return items;
    }

    private static T Draw<T>(IReadOnlyList<T> entries, Func<T, float> getRate, Random random)
    {
        var roll = random.NextSingle() * entries.Sum(getRate);
        foreach (var entry in entries)
        {
            roll -= getRate(entry);
            if (roll < 0)
            {
                return entry;
            }
        }

        return entries[0];
    }
}
