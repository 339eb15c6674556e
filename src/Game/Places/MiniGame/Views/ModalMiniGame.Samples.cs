/*
 * Supplies prepared states of the modal, reached by really opening webs through the service until
 * the wanted room and number of open webs are there.
 */
namespace MiniGame;

public partial class ModalMiniGame
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("first floor"),
        new("half open") { Prepare = static () => PrepareSamplePlayer(MiniGameRoomType.strange, 7) },
        new("nearly clear") { Prepare = static () => PrepareSamplePlayer(MiniGameRoomType.special, 14) },
        new("many torches") { Prepare = static () => PrepareSamplePlayer(MiniGameRoomType.mysterious, 3, torches: 12345) },
    ];

    /// <summary>Plays until the player is in a kind of room, and opens webs there.</summary>
    private static void PrepareSamplePlayer(MiniGameRoomType room, int openWebCount, int torches = 7)
    {
        // A large stock keeps the loops below from running out of torches; the sample's own count
        // is set at the end.
        Money.SetMoney(MoneyType.mini_game_torch, new BigNumber(UnitType.normal, 100_000));
        Service.SetLevelMiniGame(10);
        // Clearing a floor moves the service to the next one, so opening webs eventually changes
        // the room.
        while (Service.GetCurrentRoomType() != room)
        {
            OpenNextWeb();
        }

        for (; openWebCount > 0; openWebCount--)
        {
            OpenNextWeb();
        }

        Money.SetMoney(MoneyType.mini_game_magic_wand, new BigNumber(UnitType.normal, 2));
        Money.SetMoney(MoneyType.mini_game_light_sphere, BigNumber.Zero);
        Money.SetMoney(MoneyType.mini_game_torch, new BigNumber(UnitType.normal, torches));

        // Picks the closed web farthest from the edge.
        static void OpenNextWeb() => Service.OnClickWeb(
            Array2DIndex.All.OrderByDescending(static index => index.DistanceToEdge).First(static index => !Service.IsOpenWeb(index)),
            out _, out _);
    }
}
