using Events;

namespace EventAngryGiant;

/// <summary>The samples that several views of the Angry Giant event share, and the seasons that they show.</summary>
internal static class AngryGiantSamples
{
    public static IReadOnlyList<Sample> Create(params object[] args) =>
    [
        new("first season", args) { Prepare = static () => StartSeason(EventAngryGiantRankType.tin, 40, 300) },
        new("far", args) { Prepare = static () => StartSeason(EventAngryGiantRankType.diamond, 12_400, 98_765) },
        new("no keys", args)
        {
            Prepare = static () =>
            {
                StartSeason(EventAngryGiantRankType.silver, 300, 0);
                PlayerService.MoneyService.SetMoney(MoneyType.event_angry_giant_key, default);
            },
        },
    ];

    private static void StartSeason(EventAngryGiantRankType rank, int trophy, int candy)
    {
        PlayerService.EventService.CheatSeasons(7, EventType.event_angry_giant);
        var service = PlayerService.EventService.EventAngryGiantService;
        service.OnEnterEventCalculate();
        service.CheatSetRankAndLevel(rank, 4);
        service.CheatReRollBotTrophy();
        service.CheatSetTrophy(trophy);
        PlayerService.MoneyService.SetMoney(MoneyType.candy, new BigNumber(UnitType.normal, candy));
    }
}
