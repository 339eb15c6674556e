using Ads;
using QuestBase;

namespace WorldLand;

/// <summary>The saved state of the world land: the player's lands, and the world's level.</summary>
public sealed class PlayerWorldLandCollection : BasePlayerComponent
{
    /// <summary>The midnight at which the current day began.</summary>
    public DayStamp NewDayTimeRefresh { get; } = new("new_day_time_refresh", TimeConstant.TimeBase);

    public int WorldLevel { get; set; }

    /// <summary>The world experience since the last level of the world.</summary>
    public int WorldExp { get; set; }

    public bool PackBuffBought { get; set; }

    /// <summary>The time up to which the lands have got the soul that they earned.</summary>
    public DateTime LastTimeUpdateIdleSoul { get; set; } = TimeService.CurrentTime;

    public Dictionary<int, PlayerLand> Lands { get; } = [];

    public DailyAds Ads { get; } = new("watched_ad_number");

    /// <summary>The time during which the lands earn more soul, because ads were watched.</summary>
    public TimePeriod AdBuff { get; } = new(
        "ad_buff_end_time", Singleton.Of<LoadResourceService>().LoadCsv<WorldLandConfigData>().AdConfig.LongestBonus);

    public PlayerQuestBase WorldQuest { get; private set; } = new() { QuestId = 1, QuestState = QuestState.doing };

    /// <summary>Unlocks a land. Does nothing if it is unlocked already.</summary>
    public void OnUnlockNewLand(int landId) => Lands.TryAdd(landId, new PlayerLand { LandId = landId });

    protected override void Describe(SavedFields fields)
    {
        NewDayTimeRefresh.Describe(fields);
        WorldLevel = fields.Value("world_level", WorldLevel);
        WorldExp = fields.Value("world_exp", WorldExp);
        PackBuffBought = fields.Value("pack_buff_bought", PackBuffBought);
        LastTimeUpdateIdleSoul = fields.Value("last_time_update_idle_soul", LastTimeUpdateIdleSoul);
        fields.Items("lands", Lands, static land => land.LandId);
        Ads.Describe(fields);
        AdBuff.Describe(fields);
        WorldQuest = fields.Item("world_quest", WorldQuest) ?? WorldQuest;
    }
}
