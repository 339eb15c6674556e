namespace Research;

public partial class ModalAlchemyUI
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("first time") { Prepare = static () => PrepareLevelsAndMoney(0) },
        new("at work") { Prepare = static () => PrepareLevelsAndMoney(9, isRunning: true) },
        new("poor") { Prepare = static () => PrepareLevelsAndMoney(23, ore: 12) },
        new("all done") { Prepare = static () => PrepareLevelsAndMoney(int.MaxValue) },
    ];

    private static void PrepareLevelsAndMoney(int levels, bool isRunning = false, int ore = 2400)
    {
        Service.CheatLearn(levels);
        PlayerService.MoneyService.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, 3260));
        PlayerService.MoneyService.SetMoney(MoneyType.ore, new BigNumber(UnitType.normal, ore));
        if (isRunning)
        {
            Service.EnhanceResearch(FindInitialSelection());
        }
    }
}
