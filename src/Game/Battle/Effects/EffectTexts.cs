/*
 * Turns an effect into localized text, whole or in pieces. The sign, amount and unit are derived
 * separately from the effect's type and calculation; FillText puts them into the sentence for that
 * type, while the shorter forms join them directly or pass blanks to leave only the name. IsShare
 * governs both amount and unit, so that the factor of 100 and the percent sign appear together.
 */
using System.Globalization;
using Character;
using Pet;
using Player;

namespace Effect;

/// <summary>The texts that describe an effect to the player.</summary>
public static class EffectTexts
{
    /// <summary>Returns the whole sentence, such as "Attack +5%".</summary>
    public static string GetDescription(this EffectData effect) => FillText(
        effect, effect.GetIncrementOrNotLocalized(), effect.GetEffectValue(), effect.GetUnit());

    /// <summary>Returns only the name of the value, such as "Attack".</summary>
    public static string GetDetail(this EffectData effect) =>
        FillText(effect, "", "", "").Replace("  ", " ", StringComparison.Ordinal).Trim();

    /// <summary>Returns only the amount, such as "5%".</summary>
    public static string GetDescriptionValue(this EffectData effect) => effect.GetEffectValue() + effect.GetUnit();

    /// <summary>Returns the amount with its sign, such as "+5%", or nothing for effects that have no amount.</summary>
    public static string GetSignedValue(this EffectData effect) =>
        effect.EffectType is EffectType.ring_rarity_up or EffectType.use_skill or EffectType.use_skill_type
            ? ""
            : effect.GetIncrementOrNotLocalized() + effect.GetDescriptionValue();

    /// <summary>
    /// The name of the enum member is the text's key, so renaming a member also changes the lookup.
    /// The cast cuts the duration to a whole number: 2.9 becomes 2.
    /// </summary>
    private static string FillText(EffectData effect, string sign, string value, string unit) =>
        Text(
            effect.EffectType.ToString(), sign, effect.GetTargetIdNameLocalized(), value, unit,
            (int)effect.EffectDuration, effect.EffectInterval);

    /// <summary>
    /// The effect's type decides whether EffectTargetId is read as a stat, a skill or a family of
    /// pets.
    /// </summary>
    private static string GetTargetIdNameLocalized(this EffectData effect) => effect.EffectType switch
    {
        EffectType.stat_change or EffectType.base_stat_change or EffectType.pet_stat_change =>
            Text(((StatType)effect.EffectTargetId).ToString()),
        EffectType.skill_damage_change => TextOf(LocalizeConstant.SKILL_NAME, effect.EffectTargetId),
        EffectType.pet_type_attack_change or EffectType.pet_type_attack_speed_change =>
            TextOf(LocalizeConstant.PET_TYPE_NAME, (PetType)effect.EffectTargetId),
        _ => "",
    };

    /// <summary>
    /// For multiply_percent, 1 is the neutral factor and gets no sign, 0.8 counts as a decrease and
    /// 1.5 as an increase.
    /// </summary>
    private static string GetIncrementOrNotLocalized(this EffectData effect) => effect.EffectCalculation switch
    {
        CalculationType.multiply_percent when effect.EffectValue == 1 => "",
        CalculationType.sub or CalculationType.multiply_sub => Text(LocalizeConstant.DECREASE),
        CalculationType.multiply_percent when effect.EffectValue < 1 =>
            Text(LocalizeConstant.DECREASE),
        CalculationType.none => "",
        _ => Text(LocalizeConstant.INCREASE),
    };

    private static string GetEffectValue(this EffectData effect)
    {
        // The amount is rounded to three digits, so that it is easy to read.
        var value = effect.EffectValue * (effect.IsShare() ? 100 : 1);
        // Examples: a share of 0.05 gives 5, one of 0.125 gives 12.5, and a plain 1.256 gives
        // 1.26.
        return value.ToString(value >= 100 ? "0" : value >= 10 ? "0.#" : "0.##", CultureInfo.CurrentCulture);
    }

    /// <summary>
    /// The percent sign takes precedence: a cooldown effect shows seconds only if its calculation
    /// isn't a multiplying one.
    /// </summary>
    private static string GetUnit(this EffectData effect) => effect.IsShare() ? "%" : effect.EffectType switch
    {
        EffectType.boss_battle_time or EffectType.cooldown_all_skills or EffectType.cooldown_longest_skill =>
            " " + Text(LocalizeConstant.UNIT_SECOND),
        _ => "",
    };

    /// <summary>
    /// Multiplying calculations are shares whatever the type. For the others the type decides, and
    /// for stats the stat itself.
    /// </summary>
    private static bool IsShare(this EffectData effect) =>
        effect.EffectCalculation is CalculationType.multiply_percent or CalculationType.multiply_add or CalculationType.multiply_sub ||
        effect.EffectType switch
        {
            EffectType.hero_dodge or EffectType.regen_health or
                EffectType.all_skill_change_attack or EffectType.skill_damage_change => true,
            EffectType.stat_change or EffectType.base_stat_change or EffectType.pet_stat_change =>
                StatConstant.StatTypeViewByPercent.Contains((StatType)effect.EffectTargetId),
            _ => false,
        };
}
