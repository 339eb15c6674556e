using System.Globalization;
using Ads;
using Gameplay.Mode.Message;
using Notification;
using Tracking;

namespace Gameplay.Dungeon;

/// <summary>The dungeons: their keys, how far the player has come in each, and what a run pays.</summary>
public sealed partial class DungeonService : PlayerServiceBase<PlayerDungeonCollection>
{
    private readonly Dictionary<GameplayMode, int> selectedLevels = [];
    private readonly Dictionary<GameplayMode, AdOffer> ads;
    private bool isSweeping;

    public DungeonService()
        : base(Saved.DungeonCollection)
    {
        ads = DungeonKind.All.ToDictionary(static dungeon => dungeon.Mode, dungeon =>
            new AdOffer(() => Collection.GetDungeon(dungeon.Mode).Ads, () => dungeon.AdsADay, SavePlayerCollection));
        EachDay(static mine => mine.TimeRefresh, BeginDay);
        WorldMessenger.Sub<MoneyType>(OnMoneyChange);
    }

    /// <summary>Who waits in the dungeons, and what they pay.</summary>
    public DungeonConfigData Config { get; } = Singleton.Of<LoadResourceService>().LoadCsv<DungeonConfigData>();

    private static MoneyService Money => PlayerService.MoneyService;

    /// <summary>Whether the player has a key. It is paid when there is something to show for it.</summary>
    public bool CanEnterDungeon(GameplayMode mode) => GetKeys(mode) > 0;

    /// <summary>How many keys the player has.</summary>
    public int GetKeys(GameplayMode mode) => Money.GetMoney(DungeonKind.Of(mode).Key).GetValueInInteger();

    /// <summary>The seconds that the player has for a run.</summary>
    public float GetDungeonTime(GameplayMode mode) => PlayerService.EffectService.GetBossBattleTime(
        Config.GetRun(mode)?.DungeonTime ?? DungeonConstant.DEFAULT_DUNGEON_BOSS_TIME);

    /// <summary>The highest level that can be played; in the trait dungeon the highest that its boss was brought to.</summary>
    public int GetCurrentDungeonLevel(GameplayMode mode) => Collection.GetDungeonLevel(mode);

    /// <summary>The level that the player has chosen, or else the present one.</summary>
    public int GetSelectedDungeonLevel(GameplayMode mode) =>
        selectedLevels.GetValueOrDefault(mode, GetCurrentDungeonLevel(mode));

    public void SetSelectedDungeonLevel(GameplayMode mode, int levelSelect) =>
        selectedLevels[mode] = Math.Clamp(levelSelect, 1, GetCurrentDungeonLevel(mode));

    /// <summary>Chooses a level that the player has not reached. It can be played, and pays.</summary>
    public void CheatSelectedDungeonLevel(GameplayMode mode, int levelSelect) => selectedLevels[mode] = Math.Max(levelSelect, 1);

    /// <summary>Whether the boss of the trait dungeon was ever fought to an end.</summary>
    public bool IsPlayedTraitDungeon() => Collection.GetDungeon(GameplayMode.trait_dungeon).Level > 0;

    /// <summary>What a win pays; nothing where that is decided in the dungeon itself.</summary>
    public IReadOnlyList<ResourceItem> GetDungeonClearReward(GameplayMode mode, int levelSelect) =>
        Config.GetRewards(mode, levelSelect);

    /// <summary>The ads that give a key.</summary>
    public AdOffer GetAds(GameplayMode mode) => ads[mode];

    /// <summary>
    /// How often a run can be swept without a key: whoever has paid for having no ads has them all watched. The ring dungeon
    /// always takes one.
    /// </summary>
    public int GetSweepAds(GameplayMode mode) =>
        mode != GameplayMode.ring_dungeon && Singleton.Of<AdsService>().CanActiveRemoveAd() ? ads[mode].Left : 0;

    /// <summary>How long it takes until there are new keys.</summary>
    public TimeSpan GetRemainTimeToRefreshTime() => Collection.TimeRefresh.Since.AddDays(1) - TimeService.CurrentTime;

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

    /// <summary>The gem, gold or urn dungeon is won. Takes a key, pays, and opens the next level if there is one.</summary>
    /// <param name="mode">The dungeon.</param>
    /// <param name="level">The level that was played.</param>
    /// <returns>What the player has got.</returns>
    public IReadOnlyList<ResourceItem> OnDungeonWin(GameplayMode mode, int level)
    {
        TakeKey(mode);
        var rewards = Pay(mode, level);
        PassLevel(mode, level);
        OnClear(mode);
        return rewards;
    }

    /// <summary>A run through the trait dungeon is over, however it ended. Takes a key and pays.</summary>
    /// <param name="levelReach">The level to which its boss was brought.</param>
    /// <returns>What the player has got.</returns>
    public IReadOnlyList<ResourceItem> OnDungeonTraitFinish(int levelReach)
    {
        TakeKey(GameplayMode.trait_dungeon);
        Collection.OnDungeonTraitWin(levelReach);
        var rewards = Pay(GameplayMode.trait_dungeon, levelReach);
        OnClear(GameplayMode.trait_dungeon);
        return rewards;
    }

    /// <summary>Repeats the chosen level without a fight, one run a frame, as often as there are keys and ads for it.</summary>
    /// <returns>What the player has got in sum.</returns>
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
                    TakeKey(mode);
                }
                else
                {
                    ads[mode].Count();
                }

                rewards.AddRange(Pay(mode, level));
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

    /// <summary>What the red dot of a dungeon shows.</summary>
    public ShowNotificationType GetDungeonNotification(GameplayMode mode) =>
        CanEnterDungeon(mode) || (mode == GameplayMode.ring_dungeon && RingRun is not null) ? ShowNotificationType.dot
        : ads[mode].CanWatch ? ShowNotificationType.ad
        : ShowNotificationType.none;

    // The levels of another save are others.
    protected override void Derive() => selectedLevels.Clear();

    private static void TakeKey(GameplayMode mode) =>
        Money.SubMoney(DungeonKind.Of(mode).Key, BigNumber.One, SpendSource.dungeon_win, $"{mode}");

    private List<ResourceItem> Pay(GameplayMode mode, int level)
    {
        var source = DungeonKind.Of(mode).EarnSource;
        var letters = PlayerService.EventService.EventLetterService.GetDropLetters();
        var rewards = ResourceService.GetRewardConverted(Config.GetRewards(mode, level));
        ResourceService.AddAll(letters, EarnSource.event_letter, $"{source}", ResourceFromType.normal);
        ResourceService.AddAll(
            rewards, source, level.ToString(CultureInfo.InvariantCulture), ResourceFromType.normal);
        return [.. letters, .. rewards];
    }

    private static void BeginDay(PlayerDungeonCollection mine)
    {
        foreach (var dungeon in DungeonKind.All)
        {
            mine.GetDungeon(dungeon.Mode).Ads.Reset();
            if (!Money.IsHaveEnoughMoney(dungeon.Key, dungeon.KeysADay))
            {
                Money.SetMoney(dungeon.Key, new BigNumber(UnitType.normal, dungeon.KeysADay));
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

    // Whoever opens a level by a win finds it chosen.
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
