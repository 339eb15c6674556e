namespace BattlePass;

/// <summary>The player's progress in one season of the battle pass. None of it is carried over into the next.</summary>
public sealed class PlayerBattlePassSeason : ISaved
{
    private static readonly ResourceItem NoReward = new(ResourceType.money, 0, 0);

    public TimePeriod Period { get; } = new("time_refresh_season", TimeSpan.FromDays(BattlePassConstant.SEASON_DAYS));

    /// <summary>The number of the season, from 0 on; -1 before the first.</summary>
    public int SeasonIndex
    {
        get;
        set => field = Math.Clamp(value, -1, short.MaxValue);
    } = -1;

    public int Level
    {
        get;
        set => field = Math.Clamp(value, BattlePassConstant.DEFAULT_LEVEL, BattlePassConstant.MAX_LEVEL);
    } = BattlePassConstant.DEFAULT_LEVEL;

    /// <summary>The experience since the last level was reached.</summary>
    public int Exp
    {
        get;
        set => field = Math.Clamp(value, BattlePassConstant.DEFAULT_EXP, BattlePassConstant.EXP_PER_LEVEL - 1);
    } = BattlePassConstant.DEFAULT_EXP;

    /// <summary>Whether the hero of the season was announced.</summary>
    public bool IsShowPreviewHero { get; set; }

    /// <summary>The hero of the season.</summary>
    public int HeroShowing { get; set; }

    /// <summary>
    /// The premium reward that the player got for level 1. It is still shown there when the season's hero has changed.
    /// </summary>
    public ResourceItem? PremiumRewardLevel1Claimed { get; set; }

    public List<string> PurchasedPacks { get; } = [];

    public List<int> NormalRewardClaimed { get; } = [];

    public List<int> PremiumRewardClaimed { get; } = [];

    public List<PlayerBattlePassQuest> Quests { get; } = [];

    public bool IsHaveClaimedReward(int level, bool isPremium) => GetClaimedLevels(isPremium).Contains(level);

    public void OnClaimReward(int level, bool isPremium) => GetClaimedLevels(isPremium).Add(level);

    public PlayerBattlePassQuest? GetPlayerQuest(int questId) => Quests.Find(quest => quest.QuestId == questId);

    public void Describe(SavedFields fields)
    {
        Period.Describe(fields);
        SeasonIndex = fields.Value("season_index", SeasonIndex);
        Level = fields.Value("level", Level);
        Exp = fields.Value("exp", Exp);
        IsShowPreviewHero = fields.Value("is_show_preview_hero", IsShowPreviewHero);
        HeroShowing = fields.Value("hero_showing", HeroShowing);
        var claimedReward = fields.Value("premium_reward_level_1_claimed", PremiumRewardLevel1Claimed ?? NoReward);
        PremiumRewardLevel1Claimed = claimedReward.ResourceBigNumber.GetValueInInteger() == 0 ? null : claimedReward;
        fields.Values("purchased_packs", PurchasedPacks);
        fields.Values("normal_reward_claimed", NormalRewardClaimed);
        fields.Values("premium_reward_claimed", PremiumRewardClaimed);
        fields.Items("quests", Quests);
    }

    private List<int> GetClaimedLevels(bool isPremium) => isPremium ? PremiumRewardClaimed : NormalRewardClaimed;
}
