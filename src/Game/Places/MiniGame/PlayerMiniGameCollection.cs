using Ads;

namespace MiniGame;

/// <summary>
/// The saved state of the mini game: the webs of the current floor, the player's rewards there, and when torches were
/// last added.
/// </summary>
public sealed class PlayerMiniGameCollection : BasePlayerComponent
{
    private readonly Dictionary<Array2DIndex, PlayerMiniGameWeb> webs = [];

    public int Floor { get; set; } = MiniGameConstant.DEFAULT_LEVEL;

    public MiniGameRoomType RoomType { get; private set; }

    /// <summary>When torches were last added over time.</summary>
    public DateTime LastTimeRegenKey { get; set; } = TimeConstant.TimeBase;

    /// <summary>How many rewards the player has found on this floor.</summary>
    public int RewardClaimedCount { get; set; }

    /// <summary>The rewards that the player has got on this floor so far.</summary>
    public List<ResourceItem> FloorRewards { get; } = [];

    /// <summary>The ads of today that gave torches.</summary>
    public DailyAds Ads { get; } = new("number_of_watch_ad");

    public DayStamp TimeRefresh { get; } = new("time_refresh", TimeConstant.TimeBase);

    public IReadOnlyDictionary<Array2DIndex, PlayerMiniGameWeb> MiniGameWebs => webs;

    /// <summary>Begins a floor: covers all cells with closed webs, and hides the rewards under random ones.</summary>
    public void OnNewFloorUnlock(int floor, MiniGameRoomType roomType, IReadOnlyList<ResourceItem> rewards, Random random)
    {
        Floor = floor;
        RoomType = roomType;
        RewardClaimedCount = 0;
        FloorRewards.Clear();
        webs.Clear();
        foreach (var index in Array2DIndex.All)
        {
            webs.Add(index, new PlayerMiniGameWeb(index));
        }

        var cells = Array2DIndex.All.ToArray();
        random.Shuffle(cells);
        foreach (var (reward, index) in rewards.Zip(cells))
        {
            webs[index].HideReward(reward);
        }
    }

    /// <summary>
    /// Repairs a floor that was saved incompletely: adds missing webs, and closes those whose reward wasn't collected.
    /// </summary>
    /// <param name="getMaxReward">Returns how many rewards a room hides.</param>
    public void Repair(Func<MiniGameRoomType, int> getMaxReward)
    {
        Floor = Math.Max(Floor, MiniGameConstant.DEFAULT_LEVEL);
        RoomType = Enum.IsDefined(RoomType) ? RoomType : MiniGameRoomType.normal;
        foreach (var index in webs.Keys.Where(static index => !index.IsOnFloor).ToArray())
        {
            webs.Remove(index);
        }

        foreach (var index in Array2DIndex.All)
        {
            webs.TryAdd(index, new PlayerMiniGameWeb(index));
        }

        foreach (var web in webs.Values)
        {
            web.IsClaimedReward |= web.Reward.ResourceId < 0 || !ResourceService.CanAdd(web.Reward);
            web.IsOpened &= !web.HasUncollectedReward;
        }

        // Rewards that are missing in the save count as found.
        RewardClaimedCount = Math.Max(getMaxReward(RoomType) - webs.Values.Count(static web => web.HasUncollectedReward), 0);
    }

    protected override void Describe(SavedFields fields)
    {
        Floor = fields.Value("floor", Floor);
        RoomType = fields.Value("room_type", RoomType);
        LastTimeRegenKey = fields.Value("last_time_regen_key", LastTimeRegenKey);
        RewardClaimedCount = fields.Value("reward_claimed_count", RewardClaimedCount);
        Ads.Describe(fields);
        TimeRefresh.Describe(fields);
        fields.Items("web_data", webs, static web => web.Index);
        fields.Values("floor_rewards", FloorRewards);
    }
}
