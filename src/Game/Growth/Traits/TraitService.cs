using Effect;
using Tracking;
using Trait.Message;

namespace Trait;

/// <summary>
/// The player's traits, one in each of five slots, which are drawn at random for keys. The player can lock the good
/// ones before drawing again.
/// </summary>
public sealed class TraitService : PlayerServiceBase<PlayerTraitCollection>
{
    public const int TRAIT_SLOT_MAX = 5;

    /// <summary>How many keys a draw costs if no trait is locked.</summary>
    public const int TRAIT_COST = 5;

    /// <summary>How many more keys a draw costs for each locked trait.</summary>
    public const int TRAIT_COST_PER_LOCK = 5;
    public const MoneyType TRAIT_MONEY_TYPE = MoneyType.trait_key;

    private IReadOnlyList<EffectData> effects = [];

    public TraitService()
        : base(Saved.TraitCollection) => UpdateDerivedValues();

    public TraitConfigData Config { get; } = Singleton.Of<LoadResourceService>().LoadCsv<TraitConfigData>();

    /// <summary>Whether automatic drawing continues. It stops when the sheet of traits is closed.</summary>
    public bool AutoChange { get; set; }

    /// <summary>The rarity at which automatic drawing stops.</summary>
    public TraitRarity TraitRarityAutoChange => Collection.TraitRarityAutoChange;

    /// <summary>The lasting bonuses of traits and synergies.</summary>
    public IReadOnlyList<EffectData> GetAllActiveTraitEffects() => effects;

    /// <summary>The trait in a slot, or null if it was never drawn.</summary>
    public PlayerTrait? GetTraitInSlot(int slot) => Collection.TraitSlots.GetValueOrDefault(slot);

    public bool IsHaveTrait() => Collection.TraitSlots.Count > 0;

    /// <summary>The bonus of the trait in a slot.</summary>
    public EffectData? GetTraitEffectData(int slot) =>
        GetTraitInSlot(slot) is { } trait ? Config.GetEffect(trait.ID, trait.TraitRarity) : null;

    /// <summary>How many traits of a synergy the player has, locked or not.</summary>
    public int GetActiveTraitSynergy(TraitSynergy synergy) =>
        Collection.TraitSlots.Values.Count(trait => trait.TraitSynergy == synergy);

    /// <summary>The keys that the next draw costs.</summary>
    public int GetTraitCost(out int numberTraitLocked)
    {
        numberTraitLocked = Collection.TraitSlots.Values.Count(static trait => trait.TraitLocked);
        return TRAIT_COST + (TRAIT_COST_PER_LOCK * numberTraitLocked);
    }

    public ResultCode CanChangeTrait(out int outCost)
    {
        outCost = GetTraitCost(out var locked);
        return new ResultCode().WithLogicCode(
            !PlayerService.MoneyService.IsHaveEnoughMoney(TRAIT_MONEY_TYPE, outCost) ? LogicCode.NOT_ENOUGH_RESOURCES
            : locked >= TRAIT_SLOT_MAX ? LogicCode.TRAIT_IS_LOCK_ALL
            : LogicCode.SUCCESS);
    }

    /// <summary>Draws a new trait for each slot that is not locked.</summary>
    public ResultCode ChangeTrait()
    {
        var result = CanChangeTrait(out var cost);
        if (result.LogicCode != LogicCode.SUCCESS)
        {
            return result;
        }

        List<PlayerTrait> drawnTraits =
        [
            .. Enumerable.Range(1, TRAIT_SLOT_MAX).Where(slot => GetTraitInSlot(slot) is not { TraitLocked: true }).Select(GetRandomTrait),
        ];
        foreach (var trait in drawnTraits)
        {
            Collection.TraitSlots[trait.Slot] = trait;
        }

        PlayerService.MoneyService.SubMoney(TRAIT_MONEY_TYPE, new BigNumber(UnitType.normal, cost), SpendSource.trait_change, "");
        SavePlayerCollection();
        UpdateDerivedValues();
        FirebaseTraitTracker.LogTrait(drawnTraits);
        WorldMessenger.Pub(default(TraitBuffChangeMessage));
        WorldMessenger.Pub(default(ReloadEffectMessage));
        return result;
    }

    /// <summary>Locks a trait, or unlocks it. An empty slot has none to lock.</summary>
    public void ChangeLockTraitStatus(int slot)
    {
        if (GetTraitInSlot(slot) is { } trait)
        {
            trait.TraitLocked = !trait.TraitLocked;
            SavePlayerCollection();
        }
    }

    public void ChangeRarityAutoChange(TraitRarity rarity)
    {
        Collection.TraitRarityAutoChange = rarity;
        SavePlayerCollection();
    }

    /// <summary>Whether the player has a trait of this rarity or a better one that is not locked.</summary>
    public bool HasTraitTierSUnlocked(TraitRarity rarity) =>
        Collection.TraitSlots.Values.Any(trait => !trait.TraitLocked && trait.TraitRarity <= rarity);

    /// <summary>
    /// Draws new traits ten times a second, until one has the given rarity or a better one, the keys run out, or
    /// <see cref="AutoChange"/> is set to false.
    /// </summary>
    /// <param name="onChange">Called after each draw, also after one that was refused.</param>
    /// <param name="onChangeFinished">Called at the end.</param>
    /// <param name="traitRarity">The rarity at which drawing stops.</param>
    /// <param name="canSee">Returns whether the player can see the traits. Drawing pauses while this is false.</param>
    public IEnumerator<Wait> AutoChangeTrait(
        Action? onChange, Action? onChangeFinished, TraitRarity traitRarity, Func<bool>? canSee = null)
    {
        const float SecondsBetweenDraws = 0.1f;
        while (AutoChange)
        {
            if (canSee?.Invoke() == false)
            {
                yield return Wait.Frame;
                continue;
            }

            var isRefused = ChangeTrait().LogicCode != LogicCode.SUCCESS;
            AutoChange = !isRefused && !HasTraitTierSUnlocked(traitRarity);
            onChange?.Invoke();
            yield return Wait.RealSeconds(SecondsBetweenDraws);
        }

        onChangeFinished?.Invoke();
    }

    protected override void UpdateDerivedValues() => effects =
    [
        .. Enumerable.Range(1, TRAIT_SLOT_MAX).Select(GetTraitEffectData).OfType<EffectData>(),
        .. Enum.GetValues<TraitSynergy>().Select(synergy => Config.GetSynergyBonus(synergy, GetActiveTraitSynergy(synergy)))
            .OfType<TraitSynergyBuffCsv>().Select(static step => step.Effect),
    ];

    private PlayerTrait GetRandomTrait(int slot) => new()
    {
        Slot = slot,
        ID = Config.Traits[Game.Current.Random.Next(Config.Traits.Count)].Id,
        TraitRarity = Game.Current.Random.PickWeighted(Config.Rarities, static row => row.Rate).Rarity,
        TraitSynergy = (TraitSynergy)Game.Current.Random.Next(Enum.GetValues<TraitSynergy>().Length),
        TraitLocked = false,
    };
}
