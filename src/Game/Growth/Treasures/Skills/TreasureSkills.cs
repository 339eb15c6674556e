using Effect;
using Gameplay.Message;
using Gameplay.Mode.Message;
using Pet;

namespace Treasures;

/// <summary>Runs the skills of all equipped relics or artifacts. Each is active while its condition is met.</summary>
internal sealed class TreasureSkills : IUpdateInGameTime
{
    private readonly TreasureItems items;
    private readonly EffectGiverType giver;

    // Never changed in place, only replaced, so that a change during a loop over it is safe.
    private TreasureSkill[] skills = [];

    public TreasureSkills(TreasureItems items, EffectGiverType giver)
    {
        this.items = items;
        this.giver = giver;
        MessengerExtension.Sub(MessageId.pet_equipped, _ => UpdatePetTriggers());
        MessengerExtension.Sub(MessageId.pet_un_equipped, _ => UpdatePetTriggers());
        MessengerExtension.Sub(MessageId.skill_active, skill => OnSkillActive((int)skill, isActive: true));
        MessengerExtension.Sub(MessageId.skill_exit, skill => OnSkillActive((int)skill, isActive: false));
        WorldMessenger.Sub<SkillRefreshColldownNewModeMessage>(OnAllSkillsEnded);
        WorldMessenger.Sub<WaveStartMessage>(OnWaveStart);

        // All that was cast before the mode opened has been removed, so what happens once in a wave is due again.
        WorldMessenger.Sub<EnterGameMode>(OnWaveStart);
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateInGameTime(this);
    }

    /// <summary>The bonuses of all passive skills that are active.</summary>
    public IEnumerable<EffectData> PassiveEffects => skills
        .Where(static skill => skill is { IsActive: true, Treasure.SkillType: TreasureSkillType.passive })
        .SelectMany(static skill => skill.Effects);

    /// <summary>Sets the equipped treasures. Skills of treasures that stay equipped keep their state.</summary>
    /// <returns>Whether the lasting bonuses have changed.</returns>
    public bool SetEquipped(IReadOnlyList<TreasureCsv> equipped)
    {
        var skillsBefore = skills;
        skills = [.. equipped.Select(treasure => Array.Find(skillsBefore, skill => skill.Treasure == treasure) ?? MakeSkill(treasure))];
        var hasChanged = false;
        foreach (var skill in skillsBefore.Except(skills))
        {
            hasChanged |= SetActive(skill, isActive: false);
        }

        foreach (var skill in skills)
        {
            hasChanged |= skill.Treasure.TriggerType != TreasureTriggerType.skill_active
                && SetActive(skill, HasRequiredPets(skill.Treasure));
        }

        return hasChanged;
    }

    void IUpdateInGameTime.UpdateInGameTime(float dt)
    {
        foreach (var skill in skills)
        {
            if (skill.IsActive)
            {
                skill.Step(dt);
            }
        }
    }

    private static bool HasRequiredPets(TreasureCsv treasure) => treasure.TriggerType switch
    {
        TreasureTriggerType.equip_pet_type => PlayerService.PetService.GetEquippedPetTypeByNumber()
            .GetValueOrDefault((PetType)treasure.TriggerTargetId) >= treasure.RequiredPetCount,
        TreasureTriggerType.equip_pet_id => PlayerService.PetService.Pets.IsEquipped(treasure.TriggerTargetId),
        _ => true,
    };

    /// <summary>Activates or deactivates a skill.</summary>
    /// <returns>Whether that changes the lasting bonuses.</returns>
    private static bool SetActive(TreasureSkill skill, bool isActive)
    {
        if (skill.IsActive == isActive)
        {
            return false;
        }

        skill.IsActive = isActive;
        return skill.Treasure.SkillType == TreasureSkillType.passive;
    }

    private TreasureSkill MakeSkill(TreasureCsv treasure) => treasure.SkillType switch
    {
        TreasureSkillType.cast => new CastSkill(items, treasure, giver),
        TreasureSkillType.cast_in_wave => new CastInWaveSkill(items, treasure, giver),
        TreasureSkillType.effect => new EffectSkill(items, treasure, giver),
        TreasureSkillType.effect_at_low_health => new EffectAtLowHealthSkill(items, treasure, giver),
        TreasureSkillType.effect_late_in_wave => new EffectLateInWaveSkill(items, treasure, giver),
        _ => new TreasureSkill(items, treasure, giver),
    };

    private void UpdatePetTriggers() => UpdateActiveSkills(static skill => skill.Treasure.TriggerType != TreasureTriggerType.skill_active,
        static skill => HasRequiredPets(skill.Treasure));

    private void OnSkillActive(int skillId, bool isActive) => UpdateActiveSkills(
        skill => skill.Treasure.TriggerType == TreasureTriggerType.skill_active && skill.Treasure.TriggerTargetId == skillId,
        _ => isActive);

    private void OnAllSkillsEnded() =>
        UpdateActiveSkills(static skill => skill.Treasure.TriggerType == TreasureTriggerType.skill_active, static _ => false);

    private void UpdateActiveSkills(Func<TreasureSkill, bool> isAffected, Func<TreasureSkill, bool> isActive)
    {
        var hasChanged = false;
        foreach (var skill in skills)
        {
            hasChanged |= isAffected(skill) && SetActive(skill, isActive(skill));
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
