namespace MiniGame;

/// <summary>The tables of the mini game: its torches, its rooms, and the rewards under the webs.</summary>
public sealed class MiniGameConfigData : IConfigData<MiniGameConfigData>
{
    private readonly IReadOnlyList<MiniGameRoomUnlockRateCsv> floorRanges;
    private readonly IReadOnlyList<MiniGameWebReward> webRewards;
    private readonly Dictionary<MiniGameRoomType, MiniGameRoomConfig> rooms;
    private readonly Dictionary<int, IReadOnlyList<ResourceItem>> chests;

    private MiniGameConfigData(Content content)
    {
        Common = content.ReadTable("tower_common").Read(MiniGameConfig.Read)[0];
        rooms = content.ReadTable("tower_rooms").Read(MiniGameRoomConfig.Read).ToDictionary(static room => room.RoomType);
        floorRanges = [.. content.ReadTable("tower_floors").Read(MiniGameRoomUnlockRateCsv.Read).OrderBy(static range => range.Level)];
        webRewards = content.ReadTable("tower_finds").Read(MiniGameWebReward.Read);
        chests = content.ReadTable("tower_chests").Read(
            static row => (Id: row.Key("id").Int, Rewards: row["rewards"].List(ResourceItem.Read)))
            .ToDictionary(static chest => chest.Id, static chest => chest.Rewards);
    }

    public MiniGameConfig Common { get; }

    public static MiniGameConfigData Load(Content content) => new(content);

    /// <summary>Returns how many rewards a room hides.</summary>
    public int GetMaxReward(MiniGameRoomType roomType) => rooms[roomType].MaxReward;

    /// <summary>Picks a random room for a floor. Floors outside all ranges use the weights of the first one.</summary>
    public MiniGameRoomConfig GetNewRandomRoom(int level, Random random)
    {
        var range = floorRanges.FirstOrDefault(range => range.IsInLevel(level)) ?? floorRanges[0];
        return rooms[PickByWeight(range.Floors, static room => room.Rate, random).RoomType];
    }

    /// <summary>Picks a random reward to hide under a web.</summary>
    public ResourceItem GetWebRandomReward(Random random) => PickByWeight(webRewards, static reward => reward.Rate, random).Reward;

    /// <summary>Returns the rewards of a number of chests, or an empty list for an unknown kind of chest.</summary>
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

    private static T PickByWeight<T>(IReadOnlyList<T> entries, Func<T, float> getRate, Random random)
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
