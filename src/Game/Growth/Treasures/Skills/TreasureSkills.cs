using Effect;
using Gameplay.Message;
using Gameplay.Mode.Message;
using Pet;

namespace Treasures;

/// <summary>Wakes the skills of all treasures of a family that are worn, and lets them work while the game runs.</summary>
internal sealed class TreasureSkills : IUpdateInGameTime
{
    private readonly TreasureItems items;
    private readonly EffectGiverType giver;

    // Replaced and never changed: a cast may change what is worn while all of them are being stepped.
    private TreasureSkill[] skills = [];

    public TreasureSkills(TreasureItems items, EffectGiverType giver)
    {
        this.items = items;
        this.giver = giver;
        MessengerExtension.Sub(MessageId.pet_equipped, _ => LookAtPets());
        MessengerExtension.Sub(MessageId.pet_un_equipped, _ => LookAtPets());
        MessengerExtension.Sub(MessageId.skill_active, skill => OnSkill((int)skill, isActive: true));
        MessengerExtension.Sub(MessageId.skill_exit, skill => OnSkill((int)skill, isActive: false));
        WorldMessenger.Sub<SkillRefreshColldownNewModeMessage>(OnAllSkillsOver);
        WorldMessenger.Sub<WaveStartMessage>(OnWaveStart);

        // What was cast before a mode stood open has been taken away again.
        WorldMessenger.Sub<EnterGameMode>(OnWaveStart);
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateInGameTime(this);
    }

    /// <summary>The lasting bonuses of those that are awake.</summary>
    public IEnumerable<EffectData> PassiveEffects => skills
        .Where(static skill => skill is { IsAwake: true, Treasure.SkillType: TreasureSkillType.passive })
        .SelectMany(static skill => skill.Effects);

    /// <summary>Keeps to what is worn now. What is worn on goes on as it was.</summary>
    /// <returns>Whether the lasting bonuses have changed.</returns>
    public bool Wear(IReadOnlyList<TreasureCsv> worn)
    {
        var before = skills;
        skills = [.. worn.Select(treasure => Array.Find(before, skill => skill.Treasure == treasure) ?? Make(treasure))];
        var hasChanged = false;
        foreach (var skill in before.Except(skills))
        {
            hasChanged |= Set(skill, isAwake: false);
        }

        foreach (var skill in skills)
        {
            hasChanged |= skill.Treasure.TriggerType != TreasureTriggerType.skill_active && Set(skill, HasItsPets(skill.Treasure));
        }

        return hasChanged;
    }

    void IUpdateInGameTime.UpdateInGameTime(float dt)
    {
        foreach (var skill in skills)
        {
            if (skill.IsAwake)
            {
                skill.Step(dt);
            }
        }
    }

    private static bool HasItsPets(TreasureCsv treasure) => treasure.TriggerType switch
    {
        TreasureTriggerType.equip_pet_type => PlayerService.PetService.GetEquippedPetTypeByNumber()
            .GetValueOrDefault((PetType)treasure.TriggerTargetId) >= treasure.TriggerValue,
        TreasureTriggerType.equip_pet_id => PlayerService.PetService.Pets.IsEquipped(treasure.TriggerTargetId),
        _ => true,
    };

    /// <summary>Wakes a skill or lets it sleep.</summary>
    /// <returns>Whether that changes the lasting bonuses.</returns>
    private static bool Set(TreasureSkill skill, bool isAwake)
    {
        if (skill.IsAwake == isAwake)
        {
            return false;
        }

        skill.IsAwake = isAwake;
        return skill.Treasure.SkillType == TreasureSkillType.passive;
    }

    private TreasureSkill Make(TreasureCsv treasure) => treasure.SkillType switch
    {
        TreasureSkillType.cast => new CastSkill(items, treasure, giver),
        TreasureSkillType.cast_in_wave => new CastInWaveSkill(items, treasure, giver),
        TreasureSkillType.effect => new EffectSkill(items, treasure, giver),
        TreasureSkillType.effect_at_low_health => new EffectAtLowHealthSkill(items, treasure, giver),
        TreasureSkillType.effect_late_in_wave => new EffectLateInWaveSkill(items, treasure, giver),
        _ => new TreasureSkill(items, treasure, giver),
    };

    private void LookAtPets() => Set(static skill => skill.Treasure.TriggerType != TreasureTriggerType.skill_active,
        static skill => HasItsPets(skill.Treasure));

    private void OnSkill(int skillId, bool isActive) => Set(
        skill => skill.Treasure.TriggerType == TreasureTriggerType.skill_active && skill.Treasure.TriggerTargetId == skillId,
        _ => isActive);

    private void OnAllSkillsOver() =>
        Set(static skill => skill.Treasure.TriggerType == TreasureTriggerType.skill_active, static _ => false);

    private void Set(Func<TreasureSkill, bool> isMeant, Func<TreasureSkill, bool> isAwake)
    {
        var hasChanged = false;
        foreach (var skill in skills)
        {
            hasChanged |= isMeant(skill) && Set(skill, isAwake(skill));
        }

        if (hasChanged)
        {
            WorldMessenger.Pub(default(ReloadEffectMessage));
        }
    }

    private void OnWaveStart()
    {
        foreach (var skill in skills)
        {
            skill.BeginWave();
        }
    }
}
