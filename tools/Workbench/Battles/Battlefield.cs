using Character;
using Engine;
using Foundation.Singletons;
using Gameplay;
using Gameplay.Mode.Campaign.Message;
using PlayerData;
using PubSub;
using PubSub.Scope;

namespace Workbench;

/// <summary>A campaign on a device of its own that is thrown away, as the arguments want it.</summary>
internal sealed class Battlefield : IDisposable
{
    public const string Usage = "[--stage 10101] [--hero 101] [--train N] [--seed 1] [--boss]";
    private readonly string device = Directory.CreateTempSubdirectory("workbench").FullName;

    /// <param name="arguments">Stage, hero, training and seed.</param>
    /// <param name="makeHost">What runs it.</param>
    public Battlefield(Arguments arguments, Func<GameOptions, GameProgram, FastHost> makeHost) => Host = makeHost(
        new GameOptions
        {
            DataFolder = device,
            ContentFolder = ContentFolder.Find(),
            Seed = arguments.Number("seed", 1),
            Now = static () => new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc),
        },
        _ => Open(arguments).Forget());

    public FastHost Host { get; }

    public void Dispose()
    {
        Host.Dispose();
        Directory.Delete(device, true);
    }

    private static async Task Open(Arguments arguments)
    {
        PlayerService.CampaignService.CheatState(arguments.Number("stage", 10101));
        PlayerService.HeroService.OnEarnNewHero(arguments.Number("hero", 101));
        PlayerService.HeroService.OnEquipHero(arguments.Number("hero", 101));
        foreach (var stat in (StatType[])[StatType.attack, StatType.health])
        {
            PlayerService.PlayerStatsService.CheatStatLevel(stat, arguments.Number("train", 1));
        }

        await Singleton.Of<GameplayModeController>().InitializeActive();
        if (arguments.Option("boss") is not null)
        {
            WorldMessenger.Pub<CampaignScope, ClickFightBossMessage>(default);
        }
    }
}
