using System.Globalization;
using Cheat;
using Effect;
using Tracking;

namespace Treasures;

/// <summary>One family of treasures: relics or artifacts.</summary>
/// <remarks>
/// Each one makes the hero stronger for good and can be raised. One of each kind is worn, and only that one does what is
/// said of its skill.
/// </remarks>
/// <param name="table">All that there are, in the order in which players see them.</param>
/// <param name="player">What the player has of them.</param>
/// <param name="save">Saves that.</param>
/// <param name="giver">Who gives their timed effects.</param>
public sealed class TreasureItems(
    IReadOnlyList<TreasureCsv> table, Func<PlayerTreasures> player, Action save, EffectGiverType giver)
{
    private readonly Dictionary<int, TreasureCsv> byId = table.ToDictionary(static treasure => treasure.Id);
    private TreasureSkills? skills;
    private IReadOnlyList<EffectData> ownedEffects = [];

    public IReadOnlyList<TreasureCsv> Table => table;

    /// <summary>All lasting bonuses: those of what is owned, and those of what is worn and awake.</summary>
    public IEnumerable<EffectData> Effects => ownedEffects.Concat(skills?.PassiveEffects ?? []);

    /// <summary>What they are raised with, and bought if they are sold.</summary>
    public required MoneyType Money { get; init; }

    /// <summary>What the step to a level costs.</summary>
    public required Func<int, int, BigNumber> GetPrice { get; init; }

    /// <summary>How that is reported.</summary>
    public required SpendSource EnhanceSource { get; init; }

    /// <summary>Told after one has gained a level, right before the bonuses are summed.</summary>
    public required Action Enhanced { get; init; }

    /// <summary>Told the kind of which another one is worn now.</summary>
    public required Action<int> Worn { get; init; }

    /// <summary>Why nothing can be done with what the player does not have.</summary>
    public required int NotOwnedCode { get; init; }

    /// <summary>Why one rises no further.</summary>
    public required int MaxLevelCode { get; init; }

    /// <summary>The pattern of their names' keys.</summary>
    public required string NameKey { get; init; }

    /// <summary>The pattern of the keys that tell what each does while it is worn.</summary>
    public required string SkillKey { get; init; }

    /// <summary>The window with the cards that a tapped word means.</summary>
    public required ModalType PhraseView { get; init; }

    /// <summary>The picture of one.</summary>
    public required Func<TreasureCsv, string> Picture { get; init; }

    /// <summary>How they are sold, if they are.</summary>
    public TreasureTrade? Trade { get; init; }

    /// <summary>What their kinds are called and how they look, if players see that.</summary>
    public TreasureKinds? Kinds { get; init; }

    public TreasureCsv? Find(int id) => byId.GetValueOrDefault(id);

    public bool IsOwned(int id) => player().GetLevel(id) > 0;

    /// <summary>The level of a treasure; 1 if the player does not have it.</summary>
    public int GetLevel(int id) => Math.Max(1, player().GetLevel(id));

    public IReadOnlyCollection<int> GetOwned() => player().Owned;

    /// <summary>What is worn of a kind, or -1.</summary>
    public int GetWorn(int kind)
    {
        // Red dots ask this for each thing, again and again.
        foreach (var id in player().Worn)
        {
            if (Find(id)?.Kind == kind)
            {
                return id;
            }
        }

        return TreasureConstant.NONE;
    }

    public bool IsWorn(int id) => player().Worn.Contains(id);

    /// <summary>What having one gives at a level.</summary>
    public IReadOnlyList<EffectData> GetOwnedEffects(int id, int level) =>
        [.. Find(id)?.OwnedBonuses.Select(bonus => bonus.GetEffect(level)) ?? []];

    public string GetName(int id) => TextOf(NameKey, id);

    /// <summary>What one does while it is worn, with words to tap.</summary>
    public ClickableTextDescriptionMessage GetSkillDescription(int id)
    {
        if (Find(id) is not { } treasure)
        {
            return default;
        }

        var level = GetLevel(id);
        var value = treasure.GetSkillValue(level);
        var effect = treasure.GetSkillEffects(level).First();
        var phrases = GetPhrases(treasure);
        var links = new Dictionary<string, int>();
        for (var i = 0; i < phrases.Length; i++)
        {
            if (phrases[i].Text.Length > 0)
            {
                // The same word twice means the same.
                links.TryAdd(phrases[i].Text, i);
            }
        }

        var text = TextOf(
            SkillKey, id, treasure.TriggerValue, phrases[0].Text, Number(value * 100) + "%", Number(value),
            phrases[1].Text, Number(effect.EffectValue * 100) + "%", Number(effect.EffectValue));
        return new ClickableTextDescriptionMessage(id, text, links);
    }

    /// <summary>The words of a description by the numbers that a tap on them hands back.</summary>
    public TreasurePhrase GetPhrase(int id, int link) => Find(id) is { } treasure ? GetPhrases(treasure)[link] : default;

    /// <summary>The price of the next level. False if there is none.</summary>
    public bool GetEnhanceCost(int id, out BigNumber cost)
    {
        var next = GetLevel(id) + 1;
        cost = next <= TreasureConstant.LEVEL_MAX ? GetPrice(id, next) : BigNumber.Zero;
        return next <= TreasureConstant.LEVEL_MAX;
    }

    /// <summary>Raises one by a level.</summary>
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
            player().SetLevel(id, GetLevel(id) + 1);
            save();
            SumOwned();
            Enhanced();
            WorldMessenger.Pub(default(ReloadEffectMessage));
        }

        return new ResultCode().WithLogicCode(code);
    }

    /// <summary>Lets the hero wear one, in place of the one of its kind.</summary>
    public ResultCode Wear(int id)
    {
        if (Find(id) is not { } treasure || !IsOwned(id))
        {
            return new ResultCode().WithLogicCode(NotOwnedCode);
        }

        if (!IsWorn(id))
        {
            player().Wear(treasure.Kind, id);
            save();
            if (LookAtWorn())
            {
                WorldMessenger.Pub(default(ReloadEffectMessage));
            }

            Worn(treasure.Kind);
        }

        return new ResultCode();
    }

    /// <summary>Gives the player one that is paid for. Its owner tells of it and lets the bonuses be summed.</summary>
    /// <param name="treasure">Which one.</param>
    /// <param name="wearsFirst">Whether it is worn at once if it is the first of its kind.</param>
    public void Add(TreasureCsv treasure, bool wearsFirst)
    {
        player().Add(treasure.Id);
        if (wearsFirst && GetWorn(treasure.Kind) == TreasureConstant.NONE)
        {
            player().Wear(treasure.Kind, treasure.Id);
        }

        save();
        Reload();
    }

    /// <summary>Brings all that the player has to a level, for developers.</summary>
    public void CheatLevel(int level)
    {
        CheatException.ThrowIfOutside(level, 1, TreasureConstant.LEVEL_MAX, "Its level");
        foreach (var id in player().Owned)
        {
            player().SetLevel(id, level);
        }

        save();
        SumOwned();
        WorldMessenger.Pub(default(ReloadEffectMessage));
    }

    /// <summary>Works out anew what follows from what the player has.</summary>
    public void Reload()
    {
        SumOwned();
        LookAtWorn();
    }

    private static string Number(float value) => value.ToString("0.#", CultureInfo.CurrentCulture);

    private static TreasurePhrase[] GetPhrases(TreasureCsv treasure) =>
        [TreasurePhrase.OfTrigger(treasure), TreasurePhrase.OfTarget(treasure.Effects[0].Effect)];

    private void SumOwned() => ownedEffects = [.. player().Owned.SelectMany(id => GetOwnedEffects(id, GetLevel(id)))];

    private bool LookAtWorn()
    {
        skills ??= new TreasureSkills(this, giver);
        return skills.Wear([.. player().Worn.Select(Find).OfType<TreasureCsv>()]);
    }
}
