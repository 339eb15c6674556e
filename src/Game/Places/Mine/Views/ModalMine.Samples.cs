namespace Miner;

public partial class ModalMine
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("first look"),
        new("explained") { Prepare = static () => RunAfterOpening(static mine => mine.ShowTutorial()) },
        new("a shift") { Prepare = static () => PrepareSamplePlayer(shifts: 6, loads: 2, isDigging: true) },
        new("hero is out") { Prepare = static () => PrepareSamplePlayer(shifts: 10, loads: 3) },
        new("joined")
        {
            Prepare = static () =>
            {
                PrepareSamplePlayer(shifts: 10, loads: 3);
                Service.OnClaimRecruitHero(Service.Heroes[0].HeroId);
                Service.OnPurchaseSpecialPack();
            },
        },
        new("market") { Prepare = static () => { PrepareSamplePlayer(shifts: 0, loads: 3); OpenMarketLater(); } },
        new("rich") { Prepare = static () => { PrepareSamplePlayer(shifts: 1, loads: 900, crystal: 123_456_789); OpenMarketLater(); } },
    ];

    private static void RunAfterOpening(Action<ModalMine> action) => Game.Current.Scene.Root.After(0.3, () =>
    {
        if (UIController.Modals.Current is ModalMine mine)
        {
            action(mine);
        }
    });

    private static void OpenMarketLater() => RunAfterOpening(static mine => mine.modalMinerMarket.Open(1));

    /// <summary>Collects loads of crystal, and recruits the first hero for a number of shifts.</summary>
    private static void PrepareSamplePlayer(int shifts, int loads, bool isDigging = false, int crystal = 320)
    {
        var money = PlayerService.MoneyService;
        money.AddMoney(MoneyType.crystal, 100_000);
        for (var load = 0; load < loads; load++)
        {
            if (Service.GetPlayMineType() != PlayMineType.Free)
            {
                Service.CheatNewDay();
            }

            Service.ClaimIdleReward(static _ => { });
        }

        var hero = Service.Heroes[0].HeroId;
        for (var shift = 0; shift < shifts; shift++)
        {
            Service.OnRecruitHero(hero);
            Service.CheatEndShift();
        }

        if (isDigging)
        {
            Service.OnRecruitHero(hero);
        }

        Service.GetMarketItems();
        Service.OnMarketItemPurchase(3);
        money.SetMoney(MoneyType.crystal, new BigNumber(UnitType.normal, crystal));
    }
}
