namespace WorldLand;

public partial class ScreenWorldLand
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("first land"),
        new("some lands") { Prepare = static () => PrepareSamplePlayer(4), Seconds = 3 },
        new("closer")
        {
            Prepare = static () =>
            {
                PrepareSamplePlayer(2);
                Game.Current.Scene.Root.After(0.5, static () => ModalLandDetail.Open(1));
            },
            Seconds = 3,
        },
        new("all done")
        {
            Prepare = static () =>
            {
                PrepareSamplePlayer(12);
                Lands.CheatUnlockAllLand();
                while (Lands.ClaimWorldQuest().LogicCode == LogicCode.SUCCESS)
                {
                }
            },
            Seconds = 3,
        },
    ];

    /// <summary>Gives the player a number of lands with heroes, and some soul and world experience.</summary>
    private static void PrepareSamplePlayer(int landCount)
    {
        var random = new Random(1);
        Lands.CheatUnlockAllLand(0);
        foreach (var land in Lands.Config.Lands)
        {
            PlayerService.HeroService.OnEarnNewHero(100 + land.LandId);
            if (land.LandId <= landCount)
            {
                Lands.OnBindingHeroToLand(100 + land.LandId, land.LandId);
            }
        }

        Lands.CheatTime(TimeSpan.FromHours(random.NextDouble() * 3));
        Lands.OnReceiveWorldExp(landCount == 12 ? int.MaxValue : 20_000);
    }
}
