namespace Zodiac;

public partial class ModalZodiacMain
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("new"),
        new("some stars") { Prepare = static () => RollAndSetTickets(20, 34) },
        new("all stars") { Prepare = static () => RollAndSetTickets(5000, 12345) },
        new("an ad") { Prepare = static () => PlayerService.MoneyService.SetMoney(Ticket, BigNumber.Zero) },
        new("no tickets") { Prepare = RemoveTicketsAndAds },
        new("rolls") { Prepare = static () => RunLater(static modal => modal.zodiacRollX1Btn.Click()), Seconds = 1.5 },
    ];

    private static void RollAndSetTickets(int rolls, int tickets)
    {
        var service = PlayerService.ZodiacService;
        PlayerService.MoneyService.SetMoney(Ticket, new BigNumber(UnitType.normal, rolls));
        service.OnRollZodiac(rolls);
        foreach (var star in service.Config.Stars)
        {
            if (service.GetItemIdStarCanEquip(star.Id).FirstOrDefault(
                item => service.CanEquipItem(star.Id, item).LogicCode == LogicCode.SUCCESS) is > 0 and var item)
            {
                service.OnEquipItemToStar(star.Id, item);
            }
        }

        PlayerService.MoneyService.SetMoney(Ticket, new BigNumber(UnitType.normal, tickets));
    }

    private static void RemoveTicketsAndAds()
    {
        PlayerService.MoneyService.SetMoney(Ticket, BigNumber.Zero);
        while (PlayerService.ZodiacService.Ads.CanWatch)
        {
            PlayerService.ZodiacService.Ads.CountWatchedAd();
        }
    }

    private static void RunLater(Action<ModalZodiacMain> action) => Game.Current.Scene.Root.After(0.6, () =>
    {
        if (UIController.Modals.Current is ModalZodiacMain modal)
        {
            action(modal);
        }
    });
}
