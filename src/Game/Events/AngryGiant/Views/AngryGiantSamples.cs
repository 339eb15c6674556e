using Events;

namespace EventAngryGiant;

/// <summary>States of the league for developers to look at.</summary>
internal static class AngryGiantSamples
{
    public static IReadOnlyList<Sample> Of(params object[] args) =>
    [
        new("first season", args) { Prepare = static () => Play(EventAngryGiantRankType.tin, 40, 300) },
        new("far", args) { Prepare = static () => Play(EventAngryGiantRankType.diamond, 12_400, 98_765) },
        new("no keys", args)
        {
            Prepare = static () =>
            {
                Play(EventAngryGiantRankType.silver, 300, 0);
                PlayerService.MoneyService.SetMoney(MoneyType.event_angry_giant_key, default);
            },
        },
    ];

    private static void Play(EventAngryGiantRankType rank, int trophy, int candy)
    {
        PlayerService.EventService.CheatSeasons(7, EventType.event_angry_giant);
        var league = PlayerService.EventService.EventAngryGiantService;
        league.OnEnterEventCalculate();
        league.CheatSetRankAndLevel(rank, 4);
        league.CheatReRollBotTrophy();
        league.CheatSetTrophy(trophy);
        PlayerService.MoneyService.SetMoney(MoneyType.candy, new BigNumber(UnitType.normal, candy));
    }
}
