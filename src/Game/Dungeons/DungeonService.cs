using System.Globalization;
using Ads;
using Gameplay.Mode.Message;
using Notification;
using Tracking;

namespace Gameplay.Dungeon;

/// <summary>The dungeons: their keys, the player's progress in each, and the rewards of a run.</summary>
public sealed partial class DungeonService : PlayerServiceBase<PlayerDungeonCollection>
{
    private readonly Dictionary<GameplayMode, int> selectedLevels = [];
    private readonly Dictionary<GameplayMode, AdOffer> ads;
    private bool isSweeping;

    public DungeonService()
        : base(Saved.DungeonCollection)
    {
        ads = DungeonKind.All.ToDictionary(static dungeon => dungeon.Mode, dungeon =>
            new AdOffer(() => Collection.GetDungeon(dungeon.Mode).Ads, () => dungeon.AdsPerDay, SavePlayerCollection));
        ResetDaily(static collection => collection.TimeRefresh, BeginDay);
        WorldMessenger.Sub<MoneyType>(OnMoneyChange);
    }

    /// <summary>The tables of the dungeons.</summary>
    public DungeonConfigData Config { get; } = Singleton.Of<LoadResourceService>().LoadCsv<DungeonConfigData>();

    private static MoneyService Money => PlayerService.MoneyService;

    /// <summary>
    /// Whether the player has a key. A run uses it up when it gives its rewards, in the ring dungeon when it begins.
    /// </summary>
    public bool CanEnterDungeon(GameplayMode mode) => GetKeys(mode) > 0;

    public int GetKeys(GameplayMode mode) => Money.GetMoney(DungeonKind.Of(mode).Key).GetValueInInteger();

    /// <summary>Returns the time limit of a run in seconds.</summary>
    public float GetDungeonTime(GameplayMode mode) => PlayerService.EffectService.GetBossBattleTime(
        Config.GetDungeon(mode)?.DungeonTime ?? DungeonConstant.DEFAULT_DUNGEON_BOSS_TIME);

    /// <summary>
    /// Returns the highest level that can be played. For the trait dungeon, the highest that its boss has reached.
    /// </summary>
    public int GetCurrentDungeonLevel(GameplayMode mode) => Collection.GetDungeonLevel(mode);

    /// <summary>Returns the level that the player has selected, or else the highest.</summary>
    public int GetSelectedDungeonLevel(GameplayMode mode) =>
        selectedLevels.GetValueOrDefault(mode, GetCurrentDungeonLevel(mode));

    public void SetSelectedDungeonLevel(GameplayMode mode, int levelSelect) =>
        selectedLevels[mode] = Math.Clamp(levelSelect, 1, GetCurrentDungeonLevel(mode));

    /// <summary>Selects any level, also one that the player hasn't reached, for developers.</summary>
    public void CheatSelectedDungeonLevel(GameplayMode mode, int levelSelect) => selectedLevels[mode] = Math.Max(levelSelect, 1);

    /// <summary>Whether the player has ever finished a run through the trait dungeon.</summary>
    public bool IsPlayedTraitDungeon() => Collection.GetDungeon(GameplayMode.trait_dungeon).Level > 0;

    /// <summary>Returns the rewards of a win, or nothing for the ring dungeon, which gives a ring.</summary>
    public IReadOnlyList<ResourceItem> GetDungeonClearReward(GameplayMode mode, int levelSelect) =>
        Config.GetRewards(mode, levelSelect);

    /// <summary>Returns today's ads, each of which gives a key.</summary>
    public AdOffer GetAds(GameplayMode mode) => ads[mode];

    /// <summary>
    /// Returns how often the player can sweep without a key, which means to get a run's rewards without a fight. While
    /// ads are removed, the player can use the ads of the day for that, except in the ring dungeon, where a run always
    /// takes a key.
    /// </summary>
    public int GetSweepAds(GameplayMode mode) =>
        mode != GameplayMode.ring_dungeon && Singleton.Of<AdsService>().CanActiveRemoveAd() ? ads[mode].AdsLeft : 0;

    /// <summary>Returns the time until there are new keys.</summary>
    public TimeSpan GetRemainTimeToRefreshTime() => Collection.TimeRefresh.Start.AddDays(1) - TimeService.CurrentTime;

    /// <summary>Shows an ad, and gives a key for it.</summary>
    public void WatchAdForKey(GameplayMode mode) => ads[mode].Watch(AdPlacementType.dungeon_get_key, isWatched =>
    {
        if (isWatched)
        {
            OnDungeonWatchAdSuccess(mode);
        }
    });

    /// <summary>Gives the key for an ad that was watched.</summary>
    public static void OnDungeonWatchAdSuccess(GameplayMode mode)
    {
        var dungeon = DungeonKind.Of(mode);
        ResourceService.AddMoney(dungeon.Key, BigNumber.One, dungeon.EarnSource, null, ResourceFromType.ads);
    }

    /// <summary>
    /// Called when the gem, gold or relic dungeon is won. Uses up a key, gives the rewards, and unlocks the next level.
    /// </summary>
    /// <param name="mode">The dungeon.</param>
    /// <param name="level">The level that was played.</param>
    /// <returns>The rewards that were given.</returns>
    public IReadOnlyList<ResourceItem> OnDungeonWin(GameplayMode mode, int level)
    {
        UseKey(mode);
        var rewards = GiveRewards(mode, level);
        PassLevel(mode, level);
        OnClear(mode);
        return rewards;
    }

    /// <summary>
    /// Called when a run through the trait dungeon ends, unless the player left it. Uses up a key and gives the rewards.
    /// </summary>
    /// <param name="levelReach">The level that its boss has reached.</param>
    /// <returns>The rewards that were given.</returns>
    public IReadOnlyList<ResourceItem> OnDungeonTraitFinish(int levelReach)
    {
        UseKey(GameplayMode.trait_dungeon);
        Collection.OnDungeonTraitWin(levelReach);
        var rewards = GiveRewards(GameplayMode.trait_dungeon, levelReach);
        OnClear(GameplayMode.trait_dungeon);
        return rewards;
    }

    /// <summary>
    /// Repeats the selected level without a fight, one run in each frame, as long as there are keys or ads for it.
    /// </summary>
    /// <returns>All rewards together.</returns>
    public async Task<IReadOnlyList<ResourceItem>> OnDungeonSweep(GameplayMode mode, int quantity)
    {
        if (isSweeping)
        {
            return [];
        }

        isSweeping = true;
        try
        {
            var level = GetSelectedDungeonLevel(mode);
            var rewards = new List<ResourceItem>();
            for (; quantity > 0 && (CanEnterDungeon(mode) || GetSweepAds(mode) > 0); quantity--)
            {
                if (CanEnterDungeon(mode))
                {
                    UseKey(mode);
                }
                else
                {
                    ads[mode].CountWatchedAd();
                }

                rewards.AddRange(GiveRewards(mode, level));
                OnClear(mode);
                await GameTask.NextFrame();
            }

            return ResourceService.CombineResources(rewards);
        }
        finally
        {
            isSweeping = false;
        }
    }

    /// <summary>Returns which red dot a dungeon shows.</summary>
    public ShowNotificationType GetDungeonNotification(GameplayMode mode) =>
        CanEnterDungeon(mode) || (mode == GameplayMode.ring_dungeon && RingRun is not null) ? ShowNotificationType.dot
        : ads[mode].CanWatch ? ShowNotificationType.ad
        : ShowNotificationType.none;

    // The selected levels belong to the save that was loaded before this one.
    protected override void UpdateDerivedValues() => selectedLevels.Clear();

    private static void UseKey(GameplayMode mode) =>
        Money.SubMoney(DungeonKind.Of(mode).Key, BigNumber.One, SpendSource.dungeon_win, $"{mode}");

    private List<ResourceItem> GiveRewards(GameplayMode mode, int level)
    {
        var source = DungeonKind.Of(mode).EarnSource;
        var letters = PlayerService.EventService.EventLetterService.GetDropLetters();
        var rewards = ResourceService.GetRewardConverted(Config.GetRewards(mode, level));
        ResourceService.AddAll(letters, EarnSource.event_letter, $"{source}", ResourceFromType.normal);
        ResourceService.AddAll(
            rewards, source, level.ToString(CultureInfo.InvariantCulture), ResourceFromType.normal);
        return [.. letters, .. rewards];
    }

    private static void BeginDay(PlayerDungeonCollection collection)
    {
        foreach (var dungeon in DungeonKind.All)
        {
            collection.GetDungeon(dungeon.Mode).Ads.Reset();
            if (!Money.IsHaveEnoughMoney(dungeon.Key, dungeon.KeysPerDay))
            {
                Money.SetMoney(dungeon.Key, new BigNumber(UnitType.normal, dungeon.KeysPerDay));
            }
        }

        WorldMessenger.Pub(default(ReloadSheetDungeonMessage));
    }

    private static void OnMoneyChange(MoneyType money)
    {
        if (DungeonKind.All.Any(dungeon => dungeon.Key == money))
        {
            WorldMessenger.Pub(default(ReloadSheetDungeonMessage));
        }
    }

    // Selects the next level if this win unlocks it.
    private void PassLevel(GameplayMode mode, int level)
    {
        if (Collection.OnDungeonWin(mode, level))
        {
            SetSelectedDungeonLevel(mode, level + 1);
        }
    }

    private void OnClear(GameplayMode mode)
    {
        SavePlayerCollection();
        WorldMessenger.Pub(new DungeonClearMessage(mode));
    }
}
