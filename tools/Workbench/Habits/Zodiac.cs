using UnlockFeature;
using Zodiac;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Uses all tickets, watches ads for more, and equips items to empty stars.</summary>
    public Habit RollZodiac { get; } = new(FeatureType.zodiac, static () =>
    {
        var zodiac = PlayerService.ZodiacService;
        do
        {
            while (zodiac.OnRollZodiac(ZodiacConstant.ZODIAC_ROLL_MIN_NUMBER).LogicCode == LogicCode.SUCCESS)
            {
            }

            if (zodiac.CanWatchAdGetTicket() && AdBudget.HasExtraAdsLeft)
            {
                zodiac.OnWatchAdGetTicket();
            }
        }
        while (PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.zodiac_ticket, 1));

        foreach (var star in zodiac.Config.Stars.Select(static star => star.Id).Where(zodiac.CanNotificationInStar))
        {
            zodiac.OnEquipItemToStar(star, zodiac.GetItemIdStarCanEquip(star).First(
                item => zodiac.CanEquipItem(star, item).LogicCode == LogicCode.SUCCESS));
        }
    });
}
