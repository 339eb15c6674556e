using System.Globalization;
using Ads;
using Effect;
using Gameplay.Mode;
using Membership;
using Ring;
using Tracking;

namespace Gameplay.Dungeon;

/// <summary>The run through the ring dungeon. Each step is saved at once, so that it goes on from there.</summary>
public sealed partial class DungeonService
{
    /// <summary>The cards, the fights and what heroes are worth in the ring dungeon.</summary>
    public DungeonRingConfigData RingConfig { get; } = Singleton.Of<LoadResourceService>().LoadCsv<DungeonRingConfigData>();

    /// <summary>The run that is not over yet, or none.</summary>
    public PlayerDungeonRing? RingRun => Collection.DungeonRingDetail;

    private static MembershipService Membership => PlayerService.MembershipService;

    /// <summary>Whether an ad can bring other cards on this floor.</summary>
    public bool IsRingDungeonCanWatchAdRefreshCard() =>
        RingRun is { IsFighting: false } run && run.WatchAdRefreshNumber < DungeonRingConstant.REFRESH_CARD_NUMBER +
            (Membership.IsInActiveTime() ? Membership.GetRingDungeonWatchAdBonus() : 0);

    /// <summary>The seconds that the player has for a floor, with all that the run has added to them.</summary>
    public float GetRingFloorTime() => EffectHelper.CalculateEffectValue(
        PlayerService.EffectService.GetBossBattleTime(RingConfig.DungeonTime),
        [.. GetDungeonRingTempBuff().Where(static effect => effect.EffectType == EffectType.boss_battle_time)]);

    /// <summary>What makes the hero stronger in this run.</summary>
    public IEnumerable<EffectData> GetDungeonRingTempBuff() => RingRun?.RingTempBuff.Select(static saved => saved.Effect) ?? [];

    /// <summary>
    /// The heroes who lend a hand: those that were chosen last, then those that are worth most, as long as there is room.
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

    /// <summary>What a hero is worth who lends a hand.</summary>
    public int GetRingDungeonHeroPoint(int heroId) => RingConfig.GetHeroPoint(PlayerService.HeroService.GetHeroRarity(heroId));

    /// <summary>What all who lend a hand are worth.</summary>
    public int GetRingDungeonPoints() => GetDungeonRingHeroSelectedIds().Sum(GetRingDungeonHeroPoint);

    /// <summary>Chooses who lends a hand.</summary>
    public void OnDungeonRingSelectHeroes(IReadOnlyList<int> heroIds)
    {
        Collection.HeroSelectedIds.Clear();
        Collection.HeroSelectedIds.AddRange(heroIds);
        SavePlayerCollection();
    }

    /// <summary>Whether a run can begin or go on, or why not.</summary>
    public ResultCode GetRingDungeonEntry() => new ResultCode().WithLogicCode(
        RingRun is not null ? LogicCode.SUCCESS
        : !CanEnterDungeon(GameplayMode.ring_dungeon) ? LogicCode.NOT_ENOUGH_RESOURCES
        : PlayerService.RingService.IsRingReachedMaxNumber() ? LogicCode.RING_OVER_MAX_NUMBER
        : LogicCode.SUCCESS);

    /// <summary>Begins a run on the chosen level for a key, or lets the one go on that is not over.</summary>
    /// <param name="heroPoint">What the heroes who lend a hand are worth.</param>
    /// <param name="isSweep">Whether each floor is won without a fight.</param>
    public ResultCode OnEnterRingDungeon(int heroPoint, bool isSweep)
    {
        var entry = GetRingDungeonEntry();
        if (RingRun is not null || entry.LogicCode != LogicCode.SUCCESS)
        {
            return entry;
        }

        var level = GetSelectedDungeonLevel(GameplayMode.ring_dungeon);
        var runLevel = level + (Membership.IsInActiveTime() ? Membership.GetRingDungeonRingLevelBonus() : 0);
        var bonuses = RingConfig.PointBonus.Where(bonus => bonus.Point <= heroPoint).ToArray();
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

    /// <summary>Shows an ad, and brings other cards for it.</summary>
    /// <param name="refreshed">Called when they are there.</param>
    public void WatchAdForCards(Action refreshed)
    {
        if (IsRingDungeonCanWatchAdRefreshCard())
        {
            Singleton.Of<AdsService>().ShowAd(
                isWatched =>
                {
                    if (isWatched)
                    {
                        OnRingDungeonRefreshCard();
                        refreshed();
                    }
                },
                AdPlacementType.ring_dungeon_refresh_card, "");
        }
    }

    /// <summary>Brings other cards.</summary>
    public void OnRingDungeonRefreshCard()
    {
        if (RingRun is { IsFighting: false } run)
        {
            run.WatchAdRefreshNumber++;
            GenerateRingDungeonCards(run);
            SavePlayerCollection();
        }
    }

    /// <summary>Takes one of the cards that are offered. What it gives to the hero helps already in its own fight.</summary>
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
    /// Who waits behind the card that was taken; nobody on a floor to rest on. Whoever left the fight meets the same ones again.
    /// They are as strong as the level that was chosen: what members have on top is for their rings.
    /// </summary>
    public IReadOnlyList<EnemySpawn> GetRingFoes() => RingRun is { SelectingRingDungeonCard: { } card } run
        ? RingConfig.GetEnemySpawnData(card, run.EntryLevel, new Random(unchecked((int)run.RingCreating.Id + run.CurrentFloor)))
        : [];

    /// <summary>A floor is won: the ring gets what was promised, and the next floor offers its cards.</summary>
    /// <returns>The run, if that was its last floor, with the ring that is the player's now.</returns>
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

    /// <summary>The run ends where it is, because the player has lost or had enough. The ring is kept.</summary>
    /// <returns>The run with the ring that is the player's now; none if there was none.</returns>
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
