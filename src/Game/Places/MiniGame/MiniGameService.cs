using Ads;
using Cheat;
using Effect;
using MiniGame.Message;
using Tracking;
using UnlockFeature;

namespace MiniGame;

/// <summary>
/// The mini game. The player uses torches, which are added over time, to open the webs that cover a floor. Some webs
/// hide rewards; once all of these are found, the next floor begins.
/// </summary>
public sealed class MiniGameService : PlayerServiceBase<PlayerMiniGameCollection>, IUpdateRealTime
{
    private const int SecondsBetweenTorchChecks = 3;

    private static readonly BigNumber ToolsPerUse = BigNumber.One;

    // The order in which webs are opened automatically: the middle first, then ring by ring.
    private static readonly Array2DIndex[] AutoOpenOrder = [.. Array2DIndex.All.OrderByDescending(static index => index.DistanceToEdge)];

    private readonly MiniGameConfigData config = Singleton.Of<LoadResourceService>().LoadCsv<MiniGameConfigData>();
    private int maxTorches = int.MaxValue;
    private int secondsSinceTorchCheck;
    private bool isRegisteredForUpdates;

    public MiniGameService()
        : base(Saved.MiniGameCollection)
    {
        Ads = new AdOffer(() => Collection.Ads, () => config.Common.MaxNumberWatchAdsTorch, SavePlayerCollection);
        ContinueFloor();
        WorldMessenger.Sub<MoneyType>(OnMoneyChange);
        MessengerExtension.Sub(MessageId.effect_passive_changed, _ => OnEffectsChange());

        // When the player chooses another save, this runs after the money and the bonuses of that save are loaded.
        WorldMessenger.Sub<PlayerData.Message.SelectSnapshotFinish>(ContinueFloor, SubscriberPriority.AfterBonuses);
        ResetDaily(static saved => saved.TimeRefresh, static saved => saved.Ads.Reset());
    }

    /// <summary>The ads that give torches.</summary>
    public AdOffer Ads { get; }

    /// <summary>All rewards of the floor that was cleared last.</summary>
    public IReadOnlyList<ResourceItem> ClaimedRewards { get; private set; } = [];

    private static MoneyService Money => PlayerService.MoneyService;

    private static int Torches => Money.GetMoney(MoneyType.mini_game_torch).GetValueInInteger();

    /// <summary>
    /// The floor and its room as one number, for reports: the floor plus 1,000 times the room's number.
    /// </summary>
    private string SourceId => $"{Collection.Floor + ((long)Collection.RoomType * 1000)}";

    public int GetFloor() => Collection.Floor;

    public MiniGameRoomType GetCurrentRoomType() => Collection.RoomType;

    public int GetRewardClaimedCount() => Collection.RewardClaimedCount;

    /// <summary>Returns how many rewards this floor hides.</summary>
    public int GetMaxReward() => config.GetMaxReward(Collection.RoomType);

    public IReadOnlyDictionary<Array2DIndex, PlayerMiniGameWeb> GetMiniGameWebs() => Collection.MiniGameWebs;

    public bool IsOpenWeb(Array2DIndex index) => Collection.MiniGameWebs.TryGetValue(index, out var web) && web.IsOpened;

    /// <summary>Returns up to how many torches are added over time. Packs and ads may give more.</summary>
    public int GetMaxKey() => (int)EffectHelper.CalculateEffectValue(
        (float)config.Common.MaxKey, PlayerService.EffectService.GetEffectData(EffectType.mini_game_key_limit));

    /// <summary>Returns the time from one added torch to the next.</summary>
    public TimeSpan GetKeyRegenTime() => TimeSpan.FromSeconds(Math.Max(1, EffectHelper.CalculateEffectValue(
        config.Common.KeyRegenTime, PlayerService.EffectService.GetEffectData(EffectType.mini_game_key_replenish))));

    /// <summary>Whether torches are being added over time, as there are fewer than the maximum.</summary>
    public bool IsRegenKey() => Torches < GetMaxKey();

    /// <summary>Returns the time until the next torch, which is negative when one is due.</summary>
    public TimeSpan GetRemainTimeToRegenKey() =>
        GetKeyRegenTime() - (TimeService.CurrentTime - TimeService.ClampToNow(Collection.LastTimeRegenKey));

    /// <summary>Adds the torches that are due, up to the maximum.</summary>
    public void CheckRegenKey()
    {
        var missingTorches = GetMaxKey() - Torches;
        if (missingTorches <= 0)
        {
            return;
        }

        Collection.LastTimeRegenKey = TimeService.CorrectSavedTime(Collection.LastTimeRegenKey);
        var dueTorches = Math.Floor((TimeService.CurrentTime - Collection.LastTimeRegenKey) / GetKeyRegenTime());
        if (dueTorches > 0)
        {
            SaveNewRegenKeyTime();
            ResourceService.AddMoney(MoneyType.mini_game_torch, new BigNumber(UnitType.normal, Math.Min(dueTorches, missingTorches)),
                EarnSource.tower_regen, null, ResourceFromType.normal);
        }
    }

    /// <summary>
    /// Uses a torch to open a web. In each of the four directions, all webs up to the edge open as well, unless one of
    /// them hides a reward.
    /// </summary>
    /// <param name="webIndex">The cell of the web.</param>
    /// <param name="openIndexes">All cells that were opened.</param>
    /// <param name="rewards">The rewards that were found.</param>
    public ResultCode OnClickWeb(
        Array2DIndex webIndex, out IReadOnlyList<Array2DIndex> openIndexes, out IReadOnlyList<ResourceItem> rewards)
    {
        (openIndexes, rewards) = ([], []);
        if (IsOpenWeb(webIndex))
        {
            return MakeResult(LogicCode.MINI_GAME_WEB_ALREADY_OPENED);
        }

        if (!IsEnoughMoney(MoneyType.mini_game_torch))
        {
            return MakeResult(LogicCode.MINI_GAME_NOT_ENOUGH_TORCH);
        }

        if (!webIndex.IsOnFloor)
        {
            return MakeResult(LogicCode.MINI_GAME_WEB_NOT_HAVE);
        }

        openIndexes = [.. CheckOpenByTorch(webIndex), webIndex];
        return OpenWebs(MoneyType.mini_game_torch, openIndexes, out rewards);
    }

    /// <summary>
    /// Opens the whole row and column of a cell. Costs nothing if all of these webs are open already.
    /// </summary>
    /// <inheritdoc cref="OnClickWeb"/>
    public ResultCode OnUseMagicWand(
        Array2DIndex webIndex, out IReadOnlyList<Array2DIndex> openIndexes, out IReadOnlyList<ResourceItem> rewards) =>
        UseTool(MoneyType.mini_game_magic_wand, LogicCode.MINI_GAME_NOT_ENOUGH_MAGIC_WAND, webIndex, out openIndexes, out rewards);

    /// <summary>Opens a cell and those around it. Costs nothing if all of these webs are open already.</summary>
    /// <inheritdoc cref="OnClickWeb"/>
    public ResultCode OnUseLightSphere(
        Array2DIndex webIndex, out IReadOnlyList<Array2DIndex> openIndexes, out IReadOnlyList<ResourceItem> rewards) =>
        UseTool(MoneyType.mini_game_light_sphere, LogicCode.MINI_GAME_NOT_ENOUGH_LIGHT_SPHERE, webIndex, out openIndexes, out rewards);

    /// <summary>Returns the cells that a tool reaches. A torch may open more than its own cell.</summary>
    /// <param name="tool">The tool.</param>
    /// <param name="index">The cell at which the tool is aimed.</param>
    /// <param name="canOpen">Whether any of these cells is still closed.</param>
    public IReadOnlyList<Array2DIndex> ShowHighlight(MoneyType tool, Array2DIndex index, out bool canOpen)
    {
        var aimedCells = Array2DIndex.All.Where(cell => cell.IsReachedBy(tool, index)).ToArray();
        canOpen = Array.Exists(aimedCells, cell => !IsOpenWeb(cell));
        return aimedCells;
    }

    /// <summary>
    /// Opens webs automatically, one torch after another and across floors, until the torches are used up, a web can't
    /// be opened or the player stops.
    /// </summary>
    /// <param name="torchUse">How many torches to use.</param>
    /// <param name="isStopped">Returns whether the player has stopped. Called before each torch.</param>
    /// <param name="onUnlockNewRoom">Called on each new floor.</param>
    /// <param name="onFinish">
    /// Called at the end, with the floor on which the first torch was used and all rewards.
    /// </param>
    public IEnumerator<Wait> AutoOpen(
        int torchUse, Func<bool> isStopped, Action onUnlockNewRoom, Action<int, IReadOnlyList<ResourceItem>> onFinish)
    {
        var allRewards = new List<ResourceItem>();
        var oldFloor = GetFloor();
        for (; torchUse > 0 && !isStopped(); torchUse--)
        {
            yield return Wait.FrameEnd;
            var code = OnClickWeb(AutoOpenOrder.FirstOrDefault(index => !IsOpenWeb(index)), out _, out var rewards).LogicCode;
            allRewards.AddRange(rewards);
            if (code == LogicCode.MINI_GAME_UNLOCK_NEW_ROOM)
            {
                onUnlockNewRoom();
            }
            else if (code != LogicCode.SUCCESS)
            {
                break;
            }

            yield return Wait.FrameEnd;
        }

        onFinish(oldFloor, ResourceService.CombineResources(allRewards));
    }

    /// <summary>Returns the rewards of a number of chests.</summary>
    public IReadOnlyList<ResourceItem> GetChestRewards(int id, in BigNumber count) => config.GetMiniGameChestReward(id, count);

    public int GetTorchAdReward() => config.Common.TorchAdRewards;

    /// <summary>Shows an ad, if one is left today, and gives torches if it was watched.</summary>
    public void HandleOnWatchAds(Action<bool> callback) => Ads.Watch(AdPlacementType.tower_torch, isWatched =>
    {
        if (isWatched)
        {
            Money.AddMoney(MoneyType.mini_game_torch, GetTorchAdReward());
        }

        callback(isWatched);
    });

    /// <summary>
    /// Whether the red dot of the mini game is shown: the maximum of torches is reached, so that no more are added
    /// until some are used.
    /// </summary>
    public bool GetNoti() => Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.expedition) && !IsRegenKey();

    /// <summary>Changes the number of the current floor, for developers. Its room and webs stay as they are.</summary>
    public void SetLevelMiniGame(int level)
    {
        CheatException.ThrowIfOutside(level, MiniGameConstant.DEFAULT_LEVEL, int.MaxValue, "The floor");
        Collection.Floor = level;
        SavePlayerCollection();
        WorldMessenger.Pub(new MiniGameFloorUnlocked(level));
    }

    void IUpdateRealTime.UpdateRealTime(float dt)
    {
        if (++secondsSinceTorchCheck < SecondsBetweenTorchChecks)
        {
            return;
        }

        secondsSinceTorchCheck = 0;
        CheckRegenKey();
        if (!IsRegenKey() && isRegisteredForUpdates)
        {
            isRegisteredForUpdates = false;
            SingleBehaviour.Of<TimeUpdateService>().RemoveUpdateRealTime(this);
        }
    }

    // Runs when another save was loaded. OnEffectsChange must not take the bonuses of that save for a rise of the
    // maximum of torches, so it is unlimited until it is computed again.
    protected override void UpdateDerivedValues() => maxTorches = int.MaxValue;

    private static bool IsEnoughMoney(MoneyType tool) => Money.IsHaveEnoughMoney(tool, ToolsPerUse);

    /// <summary>Continues on the saved floor. New players begin with the maximum of torches.</summary>
    private void ContinueFloor()
    {
        maxTorches = GetMaxKey();
        if (Collection.MiniGameWebs.Count == 0)
        {
            EnterFloor(Math.Max(Collection.Floor, MiniGameConstant.DEFAULT_LEVEL));
            SaveNewRegenKeyTime();
            Money.SetMoney(MoneyType.mini_game_torch,
                new BigNumber(UnitType.normal, Math.Max(Money.GetMoney(MoneyType.mini_game_torch).GetValueInDouble(), maxTorches)));
        }

        Collection.Repair(config.GetMaxReward);
        if (IsFloorCleared())
        {
            EnterFloor(GetNextFloor());
            SavePlayerCollection();
        }

        CheckRegenKey();
        CheckRegisterUpdateTime();
    }

    private void SaveNewRegenKeyTime()
    {
        Collection.LastTimeRegenKey = TimeService.CurrentTime;
        SavePlayerCollection();
    }

    private void CheckRegisterUpdateTime()
    {
        if (!isRegisteredForUpdates && IsRegenKey())
        {
            isRegisteredForUpdates = true;
            SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
        }
    }

    private void OnMoneyChange(MoneyType type)
    {
        if (type is MoneyType.mini_game_torch or MoneyType.ore)
        {
            CheckRegisterUpdateTime();
        }
    }

    // When the maximum of torches rises, torches are added again, and the time until the first one starts now.
    private void OnEffectsChange()
    {
        var previousMaxTorches = maxTorches;
        maxTorches = GetMaxKey();
        if (maxTorches > previousMaxTorches && Torches >= previousMaxTorches)
        {
            SaveNewRegenKeyTime();
        }

        if (maxTorches != previousMaxTorches)
        {
            CheckRegisterUpdateTime();
        }
    }

    private ResultCode UseTool(MoneyType tool, int notEnoughCode, Array2DIndex index,
        out IReadOnlyList<Array2DIndex> openIndexes, out IReadOnlyList<ResourceItem> rewards)
    {
        (openIndexes, rewards) = ([], []);
        if (!IsEnoughMoney(tool))
        {
            return MakeResult(notEnoughCode);
        }

        openIndexes = ShowHighlight(tool, index, out var canOpen);
        return canOpen ? OpenWebs(tool, openIndexes, out rewards) : MakeResult(LogicCode.SUCCESS);
    }

    private ResultCode OpenWebs(MoneyType tool, IReadOnlyList<Array2DIndex> indexes, out IReadOnlyList<ResourceItem> rewards)
    {
        Money.SubMoney(tool, ToolsPerUse, SpendSource.tower, SourceId);
        foreach (var index in indexes)
        {
            Collection.MiniGameWebs[index].IsOpened = true;
        }

        rewards = ClaimRewards(indexes);
        var isCleared = IsFloorCleared();
        if (isCleared)
        {
            UnlockNewRoom();
        }

        SavePlayerCollection();
        if (isCleared)
        {
            WorldMessenger.Pub(new MiniGameFloorUnlocked(GetFloor()));
        }

        return MakeResult(isCleared ? LogicCode.MINI_GAME_UNLOCK_NEW_ROOM : LogicCode.SUCCESS);
    }

    /// <summary>
    /// Returns the cells between a cell and the four edges. A direction in which a reward is hidden is left out as a
    /// whole.
    /// </summary>
    private IEnumerable<Array2DIndex> CheckOpenByTorch(Array2DIndex from)
    {
        var row = Array2DIndex.All.Where(cell => cell.Row == from.Row).ToArray();
        var column = Array2DIndex.All.Where(cell => cell.Col == from.Col).ToArray();
        Array2DIndex[][] directions = [row[..from.Col], row[(from.Col + 1)..], column[..from.Row], column[(from.Row + 1)..]];
        return directions
            .Where(cells => !Array.Exists(cells, cell => Collection.MiniGameWebs[cell].HasUncollectedReward))
            .SelectMany(static cells => cells);
    }

    private List<ResourceItem> ClaimRewards(IEnumerable<Array2DIndex> indexes)
    {
        var foundRewards = new List<ResourceItem>();
        foreach (var web in indexes.Select(index => Collection.MiniGameWebs[index]).Where(static web => web.HasUncollectedReward))
        {
            web.IsClaimedReward = true;
            foundRewards.Add(web.Reward);
        }

        Collection.RewardClaimedCount += foundRewards.Count;
        var rewards = ResourceService.CombineResources(ResourceService.GetRewardConverted(foundRewards)).ConvertAll(AddOreBonus);
        ResourceService.AddAll(rewards, EarnSource.tower, SourceId, ResourceFromType.normal);

        var floorRewards = ResourceService.CombineResources(Collection.FloorRewards.Concat(rewards));
        Collection.FloorRewards.Clear();
        Collection.FloorRewards.AddRange(floorRewards);
        return rewards;
    }

    private static ResourceItem AddOreBonus(ResourceItem item) =>
        item is { ResourceType: ResourceType.money, ResourceId: (int)MoneyType.ore }
            ? item with
            {
                ResourceBigNumber = EffectHelper.CalculateEffectValue(
                    item.ResourceBigNumber, PlayerService.EffectService.GetEffectData(EffectType.ore_obtain_amount)),
            }
            : item;

    private bool IsFloorCleared() => Collection.RewardClaimedCount >= GetMaxReward();

    private int GetNextFloor() => Math.Min(GetFloor(), int.MaxValue - 1) + 1;

    private void UnlockNewRoom()
    {
        FirebaseTowerTracker.LogTower((int)GetCurrentRoomType(), GetFloor());
        ClaimedRewards = [.. Collection.FloorRewards];
        EnterFloor(GetNextFloor());
    }

    private void EnterFloor(int floor)
    {
        var random = Game.Current.Random;
        var room = config.GetNewRandomRoom(floor, random);
        var rewards = Enumerable.Range(0, room.MaxReward).Select(_ => config.GetWebRandomReward(random)).ToArray();
        Collection.OnNewFloorUnlock(floor, room.RoomType, rewards, random);
    }
}
