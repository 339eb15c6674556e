using System.Globalization;
using Cheat;
using Effect;
using Tracking;

namespace Treasures;

/// <summary>All relics, or all artifacts. "Treasure" stands for either, as both follow the same rules.</summary>
/// <remarks>
/// Each owned treasure gives lasting bonuses and can be raised. One of each kind can be equipped, and only equipped
/// ones use their skills.
/// </remarks>
/// <param name="table">All treasures, in the order in which players see them.</param>
/// <param name="savedTreasures">Returns the saved treasures of the player.</param>
/// <param name="save">Marks the treasures as changed, so that they are saved.</param>
/// <param name="giver">Identifies relics or artifacts as the source of effects on the hero.</param>
public sealed class TreasureItems(
    IReadOnlyList<TreasureCsv> table, Func<PlayerTreasures> savedTreasures, Action save, EffectGiverType giver)
{
    private readonly Dictionary<int, TreasureCsv> treasuresById = table.ToDictionary(static treasure => treasure.Id);
    private TreasureSkills? skills;
    private IReadOnlyList<EffectData> ownedEffects = [];

    public IReadOnlyList<TreasureCsv> Table => table;

    /// <summary>All lasting bonuses: those of owned treasures, and those of passive skills that are active.</summary>
    public IEnumerable<EffectData> Effects => ownedEffects.Concat(skills?.PassiveEffects ?? []);

    /// <summary>The money that pays for levels and for new treasures.</summary>
    public required MoneyType Money { get; init; }

    /// <summary>Returns the price of raising a treasure, given by its id, to a level.</summary>
    public required Func<int, int, BigNumber> GetPrice { get; init; }

    /// <summary>How reports name the spending on levels.</summary>
    public required SpendSource EnhanceSource { get; init; }

    /// <summary>Called after a treasure has gained a level, right before all bonuses are summed.</summary>
    public required Action Enhanced { get; init; }

    /// <summary>Called with the kind after the player has equipped another treasure of this kind.</summary>
    public required Action<int> Equipped { get; init; }

    /// <summary>The <see cref="LogicCode"/> that refuses an action on a treasure that the player doesn't own.</summary>
    public required int NotOwnedCode { get; init; }

    /// <summary>The <see cref="LogicCode"/> that refuses to raise a treasure above the highest level.</summary>
    public required int MaxLevelCode { get; init; }

    /// <summary>The key pattern of the texts with the names of treasures.</summary>
    public required string NameKey { get; init; }

    /// <summary>The key pattern of the texts that describe the skills of treasures.</summary>
    public required string SkillKey { get; init; }

    /// <summary>The modal that opens when a linked word in a skill's description is clicked.</summary>
    public required ModalType LinkModal { get; init; }

    /// <summary>Returns the picture of a treasure.</summary>
    public required Func<TreasureCsv, string> GetPicture { get; init; }

    /// <summary>How treasures are sold, or null if they aren't.</summary>
    public TreasureShop? Shop { get; init; }

    /// <summary>The names and pictures of the kinds of treasures; null if <see cref="TreasureOverview"/> shows none.</summary>
    public TreasureKinds? Kinds { get; init; }

    public TreasureCsv? Find(int id) => treasuresById.GetValueOrDefault(id);

    public bool IsOwned(int id) => savedTreasures().GetLevel(id) > 0;

    /// <summary>The level of a treasure; 1 if the player does not have it.</summary>
    public int GetLevel(int id) => Math.Max(1, savedTreasures().GetLevel(id));

    public IReadOnlyCollection<int> GetOwnedIds() => savedTreasures().OwnedIds;

    /// <summary>The id of the equipped treasure of a kind, or -1.</summary>
    public int GetEquippedId(int kind)
    {
        // A loop allocates less than a lambda that captures the kind. Red dots call this very often.
        foreach (var id in savedTreasures().EquippedIds)
        {
            if (Find(id)?.Kind == kind)
            {
                return id;
            }
        }

        return TreasureConstant.NONE;
    }

    public bool IsEquipped(int id) => savedTreasures().EquippedIds.Contains(id);

    /// <summary>The bonuses that an owned treasure gives at a level.</summary>
    public IReadOnlyList<EffectData> GetOwnedEffects(int id, int level) =>
        [.. Find(id)?.OwnedBonuses.Select(bonus => bonus.GetEffect(level)) ?? []];

    public string GetName(int id) => TextOf(NameKey, id);

    /// <summary>The description of a treasure's skill, with linked words.</summary>
    public ClickableTextDescriptionMessage GetSkillDescription(int id)
    {
        if (Find(id) is not { } treasure)
        {
            return default;
        }

        var level = GetLevel(id);
        var value = treasure.GetSkillValue(level);
        var effect = treasure.GetSkillEffects(level).First();
        var links = GetLinks(treasure);
        var linkNumbers = new Dictionary<string, int>();
        for (var i = 0; i < links.Length; i++)
        {
            if (links[i].Text.Length > 0)
            {
                // Two links with the same text lead to the same pets or skills, so one of them is enough.
                linkNumbers.TryAdd(links[i].Text, i);
            }
        }

        var text = TextOf(
            SkillKey, id, treasure.RequiredPetCount, links[0].Text, Format(value * 100) + "%", Format(value),
            links[1].Text, Format(effect.EffectValue * 100) + "%", Format(effect.EffectValue));
        return new ClickableTextDescriptionMessage(id, text, linkNumbers);
    }

    /// <summary>Returns what a linked word in a description means, by the number of the link.</summary>
    public TreasureLink GetLink(int id, int link) => Find(id) is { } treasure ? GetLinks(treasure)[link] : default;

    /// <summary>Gets the price of a treasure's next level. Returns false at the highest level.</summary>
    public bool GetEnhanceCost(int id, out BigNumber cost)
    {
        var nextLevel = GetLevel(id) + 1;
        cost = nextLevel <= TreasureConstant.LEVEL_MAX ? GetPrice(id, nextLevel) : BigNumber.Zero;
        return nextLevel <= TreasureConstant.LEVEL_MAX;
    }

    /// <summary>Raises a treasure by one level.</summary>
    public ResultCode Enhance(int id)
    {
        var code = !IsOwned(id) ? NotOwnedCode
            : !GetEnhanceCost(id, out var cost) ? MaxLevelCode
            : !PlayerService.MoneyService.IsHaveEnoughMoney(Money, cost) ? LogicCode.NOT_ENOUGH_RESOURCES
            : LogicCode.SUCCESS;
        if (code == LogicCode.SUCCESS)
        {
            GetEnhanceCost(id, out cost);
            PlayerService.MoneyService.SubMoney(Money, cost, EnhanceSource, id.ToString(CultureInfo.InvariantCulture));
            savedTreasures().SetLevel(id, GetLevel(id) + 1);
            save();
            UpdateOwnedEffects();
            Enhanced();
            WorldMessenger.Pub(default(ReloadEffectMessage));
        }

        return new ResultCode().WithLogicCode(code);
    }

    /// <summary>Equips a treasure instead of the equipped one of its kind.</summary>
    public ResultCode Equip(int id)
    {
        if (Find(id) is not { } treasure || !IsOwned(id))
        {
            return new ResultCode().WithLogicCode(NotOwnedCode);
        }

        if (!IsEquipped(id))
        {
            savedTreasures().Equip(treasure.Kind, id);
            save();
            if (UpdateSkills())
            {
                WorldMessenger.Pub(default(ReloadEffectMessage));
            }

            Equipped(treasure.Kind);
        }

        return new ResultCode();
    }

    /// <summary>
    /// Gives the player a treasure, without payment. The caller publishes <see cref="ReloadEffectMessage"/>, so that
    /// all bonuses are summed again, and the messages of its feature.
    /// </summary>
    /// <param name="equipsFirst">Whether the treasure is equipped at once if no other of its kind is.</param>
    public void Add(TreasureCsv treasure, bool equipsFirst)
    {
        savedTreasures().Add(treasure.Id);
        if (equipsFirst && GetEquippedId(treasure.Kind) == TreasureConstant.NONE)
        {
            savedTreasures().Equip(treasure.Kind, treasure.Id);
        }

        save();
        Reload();
    }

    /// <summary>Sets all owned treasures to a level, for the developers' panel.</summary>
    public void CheatLevel(int level)
    {
        CheatException.ThrowIfOutside(level, 1, TreasureConstant.LEVEL_MAX, "The level");
        foreach (var id in savedTreasures().OwnedIds)
        {
            savedTreasures().SetLevel(id, level);
        }

        save();
        UpdateOwnedEffects();
        WorldMessenger.Pub(default(ReloadEffectMessage));
    }

    /// <summary>Recomputes what is derived from the save: the bonuses and the active skills.</summary>
    public void Reload()
    {
        UpdateOwnedEffects();
        UpdateSkills();
    }

    private static string Format(float value) => value.ToString("0.#", CultureInfo.CurrentCulture);

    private static TreasureLink[] GetLinks(TreasureCsv treasure) =>
        [TreasureLink.OfTrigger(treasure), TreasureLink.OfTarget(treasure.Effects[0].Effect)];

    private void UpdateOwnedEffects() => ownedEffects = [.. savedTreasures().OwnedIds.SelectMany(id => GetOwnedEffects(id, GetLevel(id)))];

    // Passes the equipped treasures on to their skills. Returns whether that has changed the lasting bonuses.
    private bool UpdateSkills()
    {
        skills ??= new TreasureSkills(this, giver);
        return skills.SetEquipped([.. savedTreasures().EquippedIds.Select(Find).OfType<TreasureCsv>()]);
    }
}
