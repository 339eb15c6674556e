using Ads;
using QuestBase;

namespace WorldLand;

/// <summary>The player's lands, and how far their world has come.</summary>
public sealed class PlayerWorldLandCollection : BasePlayerComponent
{
    /// <summary>The midnight with which the present day began.</summary>
    public DayStamp NewDayTimeRefresh { get; } = new("new_day_time_refresh", TimeConstant.TimeBase);

    public int WorldLevel { get; set; }

    /// <summary>The experience within the level.</summary>
    public int WorldExp { get; set; }

    public bool PackBuffBought { get; set; }

    /// <summary>Up to when the soul is paid.</summary>
    public DateTime LastTimeUpdateIdleSoul { get; set; } = TimeService.CurrentTime;

    public Dictionary<int, PlayerLand> Lands { get; } = [];

    public DailyAds Ads { get; } = new("watched_ad_number");

    /// <summary>How long the lands make more soul for ads.</summary>
    public Stretch AdBuff { get; } = new(
        "ad_buff_end_time", Singleton.Of<LoadResourceService>().LoadCsv<WorldLandConfigData>().AdConfig.LongestBonus);

    public PlayerQuestBase WorldQuest { get; private set; } = new() { QuestId = 1, QuestState = QuestState.doing };

    /// <summary>Opens a land; one that is open stays as it is.</summary>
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
