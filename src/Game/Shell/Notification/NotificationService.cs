using Owned;
using Pet;
using PlayerData;
using PubSub;
using Skill;

namespace Notification;

/// <summary>The red dots that lead the player to what can be done.</summary>
public sealed class NotificationService
{
    private readonly Dictionary<NotificationType, Func<bool>> nodes = new()
    {
        [NotificationType.hero_change] = static () => PlayerService.HeroService.GetNoti(),
        [NotificationType.weapon] = static () => PlayerService.GearService.Weapons.CanShowNoti(),
        [NotificationType.armor] = static () => PlayerService.GearService.Armors.CanShowNoti(),
        [NotificationType.skill_enhance] = static () => PlayerService.SkillService.Skills.CanEnhanceAll(),
        [NotificationType.pet_enhance] = static () => PlayerService.PetService.Pets.CanEnhanceAll(),
    };

    public NotificationService()
    {
        AddSlots(NotificationType.skill_slot_1, PlayerSkillCollection.SLOT_MAX, static () => PlayerService.SkillService.Skills);
        AddSlots(NotificationType.pet_slot_1, PlayerPetCollection.SLOT_MAX, static () => PlayerService.PetService.Pets);
    }

    /// <summary>Looks again whether something can be done there, and tells whoever shows it.</summary>
    public void PushNotification(NotificationType type)
    {
        if (nodes.TryGetValue(type, out var canDoSomething))
        {
            WorldMessenger.Pub(new NotificationMessage(
                type, canDoSomething() ? ShowNotificationType.dot : ShowNotificationType.none));
        }
    }

    private void AddSlots(NotificationType first, int count, Func<SlottedItems> items)
    {
        for (var slot = 1; slot <= count; slot++)
        {
            var number = slot;
            nodes.Add(first + slot - 1, () => items().CanFillSlot(number));
        }
    }
}
