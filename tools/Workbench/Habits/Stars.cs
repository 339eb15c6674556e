using UnlockFeature;
using Zodiac;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Uses all tickets, watches ads for more, and fills empty stars with items.</summary>
    public Habit LookAtStars { get; } = new(FeatureType.zodiac, static () =>
    {
        var stars = PlayerService.ZodiacService;
        do
        {
            while (stars.OnRollZodiac(ZodiacConstant.ZODIAC_ROLL_MIN_NUMBER).LogicCode == LogicCode.SUCCESS)
            {
            }

            if (stars.CanWatchAdGetTicket() && AdPatience.IsLeftForMore)
            {
                stars.OnWatchAdGetTicket();
            }
        }
        while (PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.zodiac_ticket, 1));

        foreach (var star in stars.Config.Stars.Select(static star => star.Id).Where(stars.CanNotificationInStar))
        {
            stars.OnEquipItemToStar(star, stars.GetItemIdStarCanEquip(star).First(
                item => stars.CanEquipItem(star, item).LogicCode == LogicCode.SUCCESS));
        }
    });
}
