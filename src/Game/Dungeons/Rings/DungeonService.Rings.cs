using System.Globalization;
using Ads;
using Effect;
using Gameplay.Mode;
using Membership;
using Ring;
using Tracking;

namespace Gameplay.Dungeon;

/// <summary>The run through the ring dungeon. Each of its steps is saved, so that it survives a restart.</summary>
public sealed partial class DungeonService
{
    /// <summary>The tables of the ring dungeon.</summary>
    public DungeonRingConfigData RingConfig { get; } = Singleton.Of<LoadResourceService>().LoadCsv<DungeonRingConfigData>();

    /// <summary>The run through the ring dungeon that is not over yet, or null.</summary>
    public PlayerDungeonRing? RingRun => Collection.DungeonRingDetail;

    private static MembershipService Membership => PlayerService.MembershipService;

    /// <summary>Whether the player can watch an ad for new cards on this floor.</summary>
    public bool IsRingDungeonCanWatchAdRefreshCard() =>
        RingRun is { IsFighting: false } run && run.WatchAdRefreshNumber < DungeonRingConstant.REFRESH_CARD_NUMBER +
            (Membership.IsInActiveTime() ? Membership.GetRingDungeonWatchAdBonus() : 0);

    /// <summary>Returns the time limit of a floor in seconds, including the bonuses of this run.</summary>
    public float GetRingFloorTime() => EffectHelper.CalculateEffectValue(
        PlayerService.EffectService.GetBossBattleTime(RingConfig.FloorTime),
        [.. GetDungeonRingTempBuff().Where(static effect => effect.EffectType == EffectType.boss_battle_time)]);

    /// <summary>Returns the effects that the hero has until the end of this run.</summary>
    public IEnumerable<EffectData> GetDungeonRingTempBuff() => RingRun?.RingTempBuff.Select(static saved => saved.Effect) ?? [];

    /// <summary>
    /// Returns the supporting heroes: those that were last selected. Free slots are filled with the heroes that have the
    /// most points.
    /// </summary>
    public IReadOnlyList<int> GetDungeonRingHeroSelectedIds()
    {
        var heroes = PlayerService.HeroService;
        return
        [
            .. Collection.HeroSelectedIds.Where(heroes.IsHeroOwned)
                .Concat(heroes.GetAllHeroesOwned().OrderByDescending(GetRingDungeonHeroPoint))
                .Distinct().Take(DungeonRingConstant.HERO_NUMBER),
        ];
    }

    /// <summary>Returns the points of a supporting hero.</summary>
    public int GetRingDungeonHeroPoint(int heroId) => RingConfig.GetHeroPoint(PlayerService.HeroService.GetHeroRarity(heroId));

    /// <summary>Returns the points of all supporting heroes together.</summary>
    public int GetRingDungeonPoints() => GetDungeonRingHeroSelectedIds().Sum(GetRingDungeonHeroPoint);

    public void OnDungeonRingSelectHeroes(IReadOnlyList<int> heroIds)
    {
        Collection.HeroSelectedIds.Clear();
        Collection.HeroSelectedIds.AddRange(heroIds);
        SavePlayerCollection();
    }

    /// <summary>Returns success if a run can begin or continue, or else the reason why not.</summary>
    public ResultCode CheckRingDungeonEntry() => new ResultCode().WithLogicCode(
        RingRun is not null ? LogicCode.SUCCESS
        : !CanEnterDungeon(GameplayMode.ring_dungeon) ? LogicCode.NOT_ENOUGH_RESOURCES
        : PlayerService.RingService.IsRingReachedMaxNumber() ? LogicCode.RING_OVER_MAX_NUMBER
        : LogicCode.SUCCESS);

    /// <summary>Begins a run on the selected level for a key. Does nothing if there is an unfinished run.</summary>
    /// <param name="heroPoint">The points of all supporting heroes together.</param>
    /// <param name="isSweep">Whether each floor is won without a fight.</param>
    public ResultCode OnEnterRingDungeon(int heroPoint, bool isSweep)
    {
        var entry = CheckRingDungeonEntry();
        if (RingRun is not null || entry.LogicCode != LogicCode.SUCCESS)
        {
            return entry;
        }

        var level = GetSelectedDungeonLevel(GameplayMode.ring_dungeon);
        var runLevel = level + (Membership.IsInActiveTime() ? Membership.GetRingDungeonRingLevelBonus() : 0);
        var bonuses = RingConfig.PointBonuses.Where(bonus => bonus.Point <= heroPoint).ToArray();
        var run = new PlayerDungeonRing
        {
            EntryLevel = level,
            CurrentLevel = runLevel,
            CurrentFloor = 1,
            IsSweep = isSweep,
            RingCreating = new PlayerRing
            {
                Id = TimeService.CurrentTime.TimeInSeconds(),
                Level = runLevel + bonuses.Sum(static bonus => bonus.Level),
                Rarity = (RarityEnum)bonuses.Sum(static bonus => bonus.Rarity),
            },
        };
        GenerateRingDungeonCards(run);
        Collection.DungeonRingDetail = run;
        SavePlayerCollection();
        Money.SubMoney(
            MoneyType.dungeon_ring_key, BigNumber.One, SpendSource.ring_dungeon_enter, level.ToString(CultureInfo.InvariantCulture));
        return new ResultCode();
    }

    /// <summary>Shows an ad, and draws new cards after it.</summary>
    /// <param name="onRefreshed">Called when there are new cards.</param>
    public void WatchAdForCards(Action onRefreshed)
    {
        if (IsRingDungeonCanWatchAdRefreshCard())
        {
            Singleton.Of<AdsService>().ShowAd(
                isWatched =>
                {
                    if (isWatched)
                    {
                        OnRingDungeonRefreshCard();
                        onRefreshed();
                    }
                },
                AdPlacementType.ring_dungeon_refresh_card, "");
        }
    }

    /// <summary>Draws new cards for this floor.</summary>
    public void OnRingDungeonRefreshCard()
    {
        if (RingRun is { IsFighting: false } run)
        {
            run.WatchAdRefreshNumber++;
            GenerateRingDungeonCards(run);
            SavePlayerCollection();
        }
    }

    /// <summary>
    /// Selects one of the offered cards. An effect for the hero already counts in the fight of this card.
    /// </summary>
    public ResultCode OnSelectRingDungeonCard(RingDungeonCardData? card)
    {
        if (RingRun is not { IsFighting: false } run || card is null || !run.RingDungeonCards.Contains(card))
        {
            return new ResultCode().WithLogicCode(LogicCode.DUNGEON_RING_CARD_NOT_SELECTED_YET);
        }

        run.SelectingRingDungeonCard = card;
        if (card.CardType == RingDungeonEnhanceType.enhance_hero)
        {
            run.RingTempBuff.Add(card.CardEffect);
        }

        run.RingTracking.Add(new RingTrackingData
        {
            Wave = run.CurrentFloor,
            Options = [.. run.RingDungeonCards.Select(static offered => offered.CardModeId)],
            SelectedOption = card.CardModeId,
        });
        SavePlayerCollection();
        return new ResultCode();
    }

    /// <summary>
    /// Returns the enemies of the selected card, or none on a floor without enemies. A player who left the fight meets
    /// the same enemies again, because the random seed depends on the floor. Their strength depends on the selected
    /// level; the bonus levels of the membership only count for the ring.
    /// </summary>
    public IReadOnlyList<EnemySpawn> GetRingEnemies() => RingRun is { SelectingRingDungeonCard: { } card } run
        ? RingConfig.GetEnemySpawnData(card, run.EntryLevel, new Random(unchecked((int)run.RingCreating.Id + run.CurrentFloor)))
        : [];

    /// <summary>
    /// Called when a floor is won. Adds the reward of the card to the ring, and draws the cards of the next floor.
    /// </summary>
    /// <returns>The finished run with the ring that the player has got, or null if there are more floors.</returns>
    public PlayerDungeonRing? OnWinRingDungeonFloor()
    {
        if (RingRun is not { SelectingRingDungeonCard: { } card } run)
        {
            return null;
        }

        if (card.CardType == RingDungeonEnhanceType.enhance_reward)
        {
            if (card.CardEffect.Effect.EffectType != EffectType.ring_rarity_up)
            {
                run.RingCreating.RingEffects.Add(card.CardEffect);
            }
            else if (run.RingCreating.Rarity < RarityEnum.exotic)
            {
                run.RingCreating.Rarity++;
            }
        }

        if (run.CurrentFloor >= DungeonRingConstant.MAX_FLOOR)
        {
            PassLevel(GameplayMode.ring_dungeon, run.EntryLevel);
            return OnDungeonRingFinish(run);
        }

        run.CurrentFloor++;
        run.WatchAdRefreshNumber = 0;
        run.SelectingRingDungeonCard = null;
        GenerateRingDungeonCards(run);
        SavePlayerCollection();
        return null;
    }

    /// <summary>Ends the run early, because the player has lost or given up. The player still gets the ring.</summary>
    /// <returns>The finished run with the ring that the player has got, or null if there was no run.</returns>
    public PlayerDungeonRing? OnGetOutOfRingDungeon() => RingRun is { } run ? OnDungeonRingFinish(run) : null;

    private PlayerDungeonRing OnDungeonRingFinish(PlayerDungeonRing run)
    {
        FirebaseRingDungeonTracker.LogRingDungeon(run.EntryLevel, run.CurrentFloor, run.RingTracking);
        Collection.DungeonRingDetail = null;
        PlayerService.RingService.OnEarnRing(run.RingCreating);
        SavePlayerCollection();
        return run;
    }

    private void GenerateRingDungeonCards(PlayerDungeonRing run)
    {
        run.RingDungeonCards.Clear();
        for (var i = 0; i < DungeonRingConstant.CARD_NUMBER; i++)
        {
            run.RingDungeonCards.Add(
                RingConfig.GetRandomRingDungeonCard(run.EntryLevel, run.RingCreating.Rarity < RarityEnum.exotic));
        }
    }
}
