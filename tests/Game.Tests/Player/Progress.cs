using Gacha;

namespace Game.Tests.Player;

/// <summary>
/// Progress for tests of saving. Each thing earned has its own number, and another collection holds their count. So
/// tests see when something is lost, and when one collection is older than the other.
/// </summary>
internal static class Progress
{
    private static PlayerSaveLoadService Saves => Singleton.Of<PlayerSaveLoadService>();

    /// <summary>The numbers of the things on this device.</summary>
    public static int[] Here => Of(Saves.GachaCollection.SnapshotFromDevice);

    /// <summary>
    /// The numbers of the things in the cloud, as shown to a player who has to choose between two saves.
    /// </summary>
    public static int[] Shown => Of(Saves.GachaCollection.SnapshotFromFirestore);

    public static void Earn(int number)
    {
        PlayerService.GachaService.AddUnknownChest(Make(number));
        Count();
    }

    public static void Count() => PlayerService.MoneyService.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, Here.Length));

    /// <summary>Checks that the count matches the things, so that both collections are from the same moment.</summary>
    public static void CheckWhole() => Assert.Equal(Here.Length, PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger());

    public static int[] Of(PlayerGachaCollection? gacha) => [.. gacha?.UnknownChests.Select(static chest => chest.ResourceId) ?? []];

    public static ResourceItem Make(int number) => new((ResourceType)1000, number, 1);
}
