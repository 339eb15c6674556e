using Effect;
using Pet;

namespace Character;

/// <summary>
/// The stats of the pet in battle: the total attack and the average attack speed of all equipped pets.
/// </summary>
public sealed class PetStatsBridge : CharacterStatsBridge
{
    protected override Stats LoadStats()
    {
        var (attack, speed, count) = (BigNumber.Zero, 0f, 0);
        foreach (var pet in PlayerService.PetService.Pets.EquippedIds)
        {
            var petStats = PlayerService.PetService.GetPetGameplayStat(pet);
            attack += petStats.GetStat(StatType.attack);
            speed += petStats.GetAttackSpeed();
            count++;
        }

        var stats = PlayerService.PetService.GetPetGameplayStat(CharacterBridge.PetId);
        stats.ReplaceStat(StatType.health, BigNumber.One);
        stats.ReplaceStat(StatType.attack, attack);
        stats.ReplaceStat(StatType.attack_speed, new BigNumber(UnitType.normal, count > 0 ? speed / count : 0));
        return stats;
    }

    protected override void Created()
    {
        foreach (var messageId in (MessageId[])
                 [
                     MessageId.pet_stat_change, MessageId.pet_equipped, MessageId.pet_un_equipped, MessageId.pet_enhanced,
                     MessageId.pet_fused,
                 ])
        {
            MessengerExtension.Sub(this, messageId, _ => ReloadStats());
        }

        MessengerExtension.Sub(this, MessageId.effect_pet_stat_change_active, message =>
        {
            var change = (EffectPetStatChangeMessage)message;
            OnStatEffect(change.EffectData, change.IsActive);
        });
        MessengerExtension.Sub(this, MessageId.effect_pet_type_attack_speed_active, message =>
        {
            var change = (EffectPetTypeAttackSpeedChangeMessage)message;
            OnFamilyEffect(change.PetType, change.EffectData, change.IsActive);
        });
        MessengerExtension.Sub(this, MessageId.effect_pet_type_stat_change_active, message =>
        {
            var change = (EffectPetTypeStatChangeMessage)message;
            OnFamilyEffect(change.PetType, change.EffectData, change.IsActive);
        });
    }

    private void OnFamilyEffect(PetType family, EffectData effect, bool isActive)
    {
        if (PlayerService.PetService.GetPetType(CharacterBridge.PetId).Contains(family))
        {
            OnStatEffect(effect, isActive);
        }
    }
}
