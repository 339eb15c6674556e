using System.Globalization;
using BattlePass.Message;
using Cheat;
using IAP;
using Player;
using Player.Message;
using QuestBase;
using Tracking;
using UnlockFeature;
using UnlockFeature.Message;

namespace BattlePass;

/// <summary>
/// The battle pass: thirty levels in a season of thirty days. Quests give experience, and levels give rewards on two
/// tracks.
/// </summary>
/// <remarks>
/// The first season begins when the battle pass is unlocked, and each further one as soon as the last has ended and the
/// game runs.
/// </remarks>
public sealed class BattlePassService : PlayerServiceBase<PlayerBattlePassCollection>, IUpdateRealTime
{
    // How many days before the end of a season the player is reminded of rewards.
    private const int LastChanceDays = 3;

    private readonly BattlePassConfigData data = Singleton.Of<LoadResourceService>().LoadCsv<BattlePassConfigData>();
    private PlayerBattlePassCollection activeCollection;

    public BattlePassService()
        : base(Saved.BattlePassCollection)
    {
        activeCollection = Collection;
        UpdateDerivedValues();
        WorldMessenger.Sub<NewDayMessage>(OnDayChange, SubscriberPriority.NewData);
        WorldMessenger.Sub<ClockSetBackMessage>(OnDayChange, SubscriberPriority.NewData);
        WorldMessenger.Sub<BattlePassQuestUpdate>(SavePlayerCollection, SubscriberPriority.NewData);
        WorldMessenger.Sub<BpNewSeason>(() => OnEnterBattlePassCalculate());
        WorldMessenger.Sub<EarnHeroMessage>(() => OnEnterBattlePassCalculate());
        WorldMessenger.Sub<UnlockNewFeatureMessage>(OnUnlock);
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
        CorrectClockErrors(static pass => pass.Season.Period);
        EnsureSeason();
    }

    /// <summary>
    /// Whether a season is running or can still begin. None begins for a player who owns all its heroes.
    /// </summary>
    public bool IsOffered => IsSeasonRunning || !CheckIsHaveAllHeroes();

    public bool IsPremiumForSale => IsUnlocked && IsOffered && !IsUnlockPremium();

    /// <summary>Whether the season ends in a few days and there are still rewards to claim.</summary>
    public bool IsLastChance => IsSeasonRunning && GetRemainTimeToEndSeason().TotalDays < LastChanceDays && IsHaveClaimableReward();

    private static bool IsUnlocked => Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.battle_pass);

    private PlayerBattlePassSeason Season => Collection.Season;

    private bool IsSeasonRunning => Season.Period.IsRunning;

    /// <summary>
    /// Begins a season if none is running, and replaces the season's hero if the player owns him by now.
    /// </summary>
    public ResultCode OnEnterBattlePassCalculate() => MakeResult(EnsureSeason());

    public TimeSpan GetRemainTimeToEndSeason() => Season.Period.End - TimeService.CurrentTime;

    public int GetLevel() => Season.Level;

    /// <inheritdoc cref="PlayerBattlePassSeason.Exp"/>
    public int GetExp() => Season.Exp;

    /// <summary>Whether the player has bought the premium track of this season.</summary>
    public bool IsUnlockPremium() => data.PremiumPacks.Any(pack => Season.PurchasedPacks.Contains(pack.GameProductId));

    /// <summary>The packs that open the premium track.</summary>
    public IReadOnlyList<BattlePassIAPDetailCsv> GetPremiumPacks() => data.PremiumPacks;

    /// <summary>The pack whose price the battle pass shows.</summary>
    public string GetFirstPremiumPack() => data.PremiumPacks[0].GameProductId;

    public IReadOnlyList<BattlePassRewardCsv> GetBattlePassRewardOfCurrentSeason() => data.Rewards;

    public BattlePassRewardState GetRewardState(int level, bool isPremium) =>
        Season.IsHaveClaimedReward(level, isPremium) ? BattlePassRewardState.claimed
        : isPremium && !IsUnlockPremium() ? BattlePassRewardState.locked
        : Season.Level < level ? BattlePassRewardState.not_claimable
        : BattlePassRewardState.claimable;

    /// <summary>Returns the lowest level with something to claim, or the current one.</summary>
    public int GetFirstRewardClaimableAtLevel() =>
        Enumerable.Range(1, Season.Level).FirstOrDefault(IsLevelClaimable, Season.Level);

    /// <summary>
    /// Returns what a level gives to this player. A hero in the table is replaced by the season's hero, or by gems if the
    /// player owns that one.
    /// </summary>
    public ResourceItem GetResourceItem(BattlePassRewardCsv reward, bool isPremium)
    {
        var item = isPremium ? reward.PremiumReward : reward.NormalReward;
        return item.ResourceType != ResourceType.hero ? item
            : Season.IsHaveClaimedReward(reward.Level, isPremium) ? Season.PremiumRewardLevel1Claimed ?? item
            : PlayerService.HeroService.IsHeroOwned(Season.HeroShowing) ? HeroService.DuplicateHeroGems
            : new ResourceItem(ResourceType.hero, Season.HeroShowing, 1);
    }

    /// <summary>Gives the reward of a level on one track.</summary>
    public ResultCode OnClaimBattlePassReward(int level, bool isPremium)
    {
        if (Season.Level < level)
        {
            return MakeResult(LogicCode.EVENT_BATTLE_PASS_NOT_UNLOCK_ENOUGH_LEVEL);
        }

        if (isPremium && !IsUnlockPremium())
        {
            return MakeResult(LogicCode.EVENT_BATTLE_PASS_NOT_PURCHASE_PREMIUM);
        }

        if (Season.IsHaveClaimedReward(level, isPremium))
        {
            return MakeResult(LogicCode.EVENT_BATTLE_PASS_ALREADY_CLAIMED_REWARD);
        }

        if (data.Rewards.FirstOrDefault(row => row.Level == level) is not { } row)
        {
            return MakeResult(LogicCode.EVENT_BATTLE_PASS_NOT_HAVE_DATA_BATTLE_PASS_ID);
        }

        // The claim is recorded before the reward is given. Otherwise another hero would replace the season's hero as
        // soon as the player owns him.
        var reward = GetResourceItem(row, isPremium);
        Season.OnClaimReward(level, isPremium);
        if (isPremium && level == 1)
        {
            Season.PremiumRewardLevel1Claimed = reward;
        }

        SavePlayerCollection();
        return GiveRewards(
            [reward], level.ToString(CultureInfo.InvariantCulture), isPremium ? ResourceFromType.iap : ResourceFromType.normal);
    }

    /// <summary>
    /// Opens the premium track until the season ends, and gives the other rewards of the pack. Returns false if the pack
    /// is unknown or no season has begun yet.
    /// </summary>
    public bool OnPurchaseBattlePassPremiumPack(string gameProductId)
    {
        // After the end of a season the purchase is for the next one, which then begins even without a new hero.
        EnsureSeason(isPaid: true);
        if (Season.SeasonIndex < 0 ||
            data.PremiumPacks.FirstOrDefault(pack => pack.GameProductId == gameProductId) is not { } pack)
        {
            return false;
        }

        Season.PurchasedPacks.Add(gameProductId);
        SavePlayerCollection();
        var result = GiveRewards(pack.Rewards, gameProductId, ResourceFromType.iap);
        Singleton.Of<IAPService>().ShowWhenSaved(() => UIService.ShowResult(result));
        WorldMessenger.Pub(default(BpPurchasePremiumPack));
        return true;
    }

    public BattlePassQuestCsv GetQuestData(PlayerBattlePassQuest quest) => data.FindQuest(quest.QuestId)!;

    /// <summary>
    /// Returns the quests in the order in which players see them. While the premium track is locked, its quests stand
    /// between those to do and those already claimed.
    /// </summary>
    public IReadOnlyList<PlayerBattlePassQuest> GetAllPlayerQuests()
    {
        var quests = QuestHelper.GetSortedQuests(Season.Quests.FindAll(static quest => quest.BaseQuest is not null));
        return IsUnlockPremium() ? quests : [.. quests.OrderBy(quest =>
            GetQuestData(quest).IsPremium ? 1 : quest.QuestState == QuestState.done ? 2 : 0)];
    }

    /// <summary>Gives the experience of a quest that is done.</summary>
    public ResultCode OnClaimQuest(int questId)
    {
        if (Season.GetPlayerQuest(questId) is not { } quest)
        {
            return MakeResult(LogicCode.EVENT_BATTLE_PASS_NOT_HAVE_PLAYER_QUEST);
        }

        if (quest.QuestState != QuestState.done_not_claim)
        {
            return MakeResult(LogicCode.EVENT_BATTLE_PASS_QUEST_IS_NOT_CLAIMABLE);
        }

        if (data.FindQuest(questId) is not { } row)
        {
            return MakeResult(LogicCode.EVENT_BATTLE_PASS_QUEST_IS_NOT_HAVE_DATA);
        }

        if (row.IsPremium && !IsUnlockPremium())
        {
            return MakeResult(LogicCode.EVENT_BATTLE_PASS_NOT_PURCHASE_PREMIUM);
        }

        quest.ToQuestState(QuestState.done);
        OnReceiveBattlePassExp(row.ExpReward);
        SavePlayerCollection();
        WorldMessenger.Pub(default(BpClaimQuest));
        return MakeResult(LogicCode.SUCCESS);
    }

    /// <summary>The hero of the season.</summary>
    public int GetCurrentHeroShow() => Season.HeroShowing;

    /// <summary>Whether this is the hero of the current season.</summary>
    public bool IsHeroInBattlePass(int heroId) => heroId == Season.HeroShowing;

    /// <summary>Whether the player owns all heroes of the battle pass.</summary>
    public bool CheckIsHaveAllHeroes() => data.HeroIds.All(PlayerService.HeroService.IsHeroOwned);

    /// <summary>Whether the player can choose another hero for this season.</summary>
    public bool CanShowSwapHero() => !Season.IsHaveClaimedReward(1, isPremium: true) && GetHeroListToSwap().Count > 1;

    public IReadOnlyList<int> GetHeroListToSwap() =>
        [.. data.HeroIds.Where(static hero => !PlayerService.HeroService.IsHeroOwned(hero))];

    /// <summary>Changes the hero of this season.</summary>
    public ResultCode OnChangeHero(int heroChange)
    {
        if (!data.HeroIds.Contains(heroChange))
        {
            return MakeResult(LogicCode.EVENT_BATTLE_PASS_HERO_NOT_HAVE_TO_CHANGE);
        }

        if (heroChange != Season.HeroShowing)
        {
            Season.HeroShowing = heroChange;
            SavePlayerCollection();
            WorldMessenger.Pub(default(BpSwapHero));
        }

        return MakeResult(LogicCode.SUCCESS);
    }

    /// <summary>Whether the hero of this season was announced.</summary>
    public bool IsShowPreviewHero() => Season.IsShowPreviewHero;

    public void OnShowPreviewHero()
    {
        Season.IsShowPreviewHero = true;
        SavePlayerCollection();
    }

    public bool IsHaveClaimableReward() => Enumerable.Range(1, Season.Level).Any(IsLevelClaimable);

    /// <summary>Whether there is a quest that this player can claim.</summary>
    public bool IsHaveClaimableQuest() => Season.Quests.Exists(quest =>
        quest is { BaseQuest: not null, QuestState: QuestState.done_not_claim } &&
        (!GetQuestData(quest).IsPremium || IsUnlockPremium()));

    /// <summary>
    /// Sets the level, for developers. A season begins for that even if the player owns all its heroes.
    /// </summary>
    public void CheatLevelBp(int level)
    {
        CheatException.ThrowIfOutside(level, 1, BattlePassConstant.MAX_LEVEL, "A level of the battle pass");
        EnsureSeason(isPaid: true);
        Season.Level = level;
        SavePlayerCollection();
    }

    public void CheatExp(int exp)
    {
        CheatException.ThrowIfOutside(exp, 0, int.MaxValue / 2, "Experience");
        OnReceiveBattlePassExp(exp);
        SavePlayerCollection();
    }

    /// <summary>Opens the premium track without the other rewards of its packs, for developers.</summary>
    public void CheatPremium()
    {
        Season.PurchasedPacks.Add(GetFirstPremiumPack());
        SavePlayerCollection();
        WorldMessenger.Pub(default(BpPurchasePremiumPack));
    }

    void IUpdateRealTime.UpdateRealTime(float dt)
    {
        if (!IsSeasonRunning && IsUnlocked && !CheckIsHaveAllHeroes())
        {
            WorldMessenger.Pub(default(BpNewSeason));
        }
    }

    protected override void UpdateDerivedValues()
    {
        if (activeCollection != Collection)
        {
            activeCollection.UnbindQuests();
            activeCollection = Collection;
        }

        if (Collection.SwitchToRunningSeason())
        {
            SavePlayerCollection();
        }

        InitQuests();
    }

    private static ResultCodeWithRewards GiveRewards(IReadOnlyList<ResourceItem> rewards, string sourceId, ResourceFromType fromType) =>
        ResourceService.Give(rewards, EarnSource.battle_pass, sourceId, fromType);

    private int EnsureSeason(bool isPaid = false)
    {
        if (!IsUnlocked)
        {
            return LogicCode.FAILED;
        }

        if (!IsSeasonRunning && Collection.SwitchToRunningSeason())
        {
            InitQuests();
            SavePlayerCollection();
        }

        if (IsSeasonRunning)
        {
            CheckAutoChangeHero();
            return LogicCode.SUCCESS;
        }

        if (!isPaid && CheckIsHaveAllHeroes())
        {
            return LogicCode.EVENT_BATTLE_PASS_ALREADY_OWNED_ALL_HEROES;
        }

        Log.Info("[BATTLE PASS] NEW battle pass");
        Collection.OnNewSeason();
        Season.HeroShowing = data.GetHeroInSeason(Season.SeasonIndex, PlayerService.HeroService.GetAllHeroesOwned());
        InitQuests();
        SavePlayerCollection();
        return LogicCode.SUCCESS;
    }

    private bool IsLevelClaimable(int level) =>
        GetRewardState(level, isPremium: false) == BattlePassRewardState.claimable ||
        GetRewardState(level, isPremium: true) == BattlePassRewardState.claimable;

    private void CheckAutoChangeHero()
    {
        var heroes = PlayerService.HeroService;
        var isHeroUnavailable = heroes.IsHeroOwned(Season.HeroShowing) || !data.HeroIds.Contains(Season.HeroShowing);
        if (isHeroUnavailable && !Season.IsHaveClaimedReward(1, isPremium: true))
        {
            var newHero = data.GetNextHeroSeason(Season.SeasonIndex, heroes.GetAllHeroesOwned());
            if (!heroes.IsHeroOwned(newHero))
            {
                OnChangeHero(newHero);
            }
        }
    }

    private void OnDayChange()
    {
        var hasSeasonChanged = Collection.SwitchToRunningSeason();
        InitQuests();
        SavePlayerCollection();
        if (hasSeasonChanged)
        {
            WorldMessenger.Pub(default(BpSwapHero));
        }
    }

    private void OnReceiveBattlePassExp(int expAdd)
    {
        var (gainedLevels, exp) = Math.DivRem(Season.Exp + expAdd, BattlePassConstant.EXP_PER_LEVEL);
        Season.Level += gainedLevels;
        Season.Exp = exp;
    }

    /// <summary>Starts counting the progress of the quests, after resetting those whose day or week is over.</summary>
    private void InitQuests()
    {
        if (Season.SeasonIndex < 0)
        {
            return;
        }

        foreach (var quest in Season.Quests)
        {
            quest.ResetIfDue(data.FindQuest(quest.QuestId)?.ResetType ?? default);
        }

        QuestHelper.InitQuests(
            Season.Quests, data.Quests.Select(static row => KeyValuePair.Create(row.Id, row.QuestData)),
            static id => WorldMessenger.Pub(new BattlePassQuestUpdate(id)));
    }

    private void OnUnlock(UnlockNewFeatureMessage message)
    {
        OnEnterBattlePassCalculate();
        if (message.FeatureTypes.Contains(FeatureType.battle_pass))
        {
            // Reports count this like the player's own click on the button.
            PopupQueue.Add(new QueuedPopup(PopupPriority.prompt, ModalType.modal_battle_pass, static () =>
                ModalBattlePassMain.Open(FirebaseButtonClickTracker.LogMainMenuBattlePass)));
        }
    }
}
