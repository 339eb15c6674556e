using Gacha;

namespace Game.Tests.Player;

/// <summary>
/// Progress for tests of saving. Each earned item has a number of its own, and another collection holds the count of the
/// items. So tests notice when an item is lost, and when one collection is older than the other.
/// </summary>
internal static class Progress
{
    private static PlayerSaveLoadService Saves => Singleton.Of<PlayerSaveLoadService>();

    /// <summary>The numbers of the items on this device.</summary>
    public static int[] ItemsOnDevice => FindItems(Saves.GachaCollection.SnapshotFromDevice);

    /// <summary>
    /// The numbers of the items in the cloud, as shown to a player who has to choose between two saves.
    /// </summary>
    public static int[] ItemsShownFromCloud => FindItems(Saves.GachaCollection.SnapshotFromFirestore);

    public static void Earn(int itemNumber)
    {
        PlayerService.GachaService.AddUnknownChest(MakeItem(itemNumber));
        SaveItemCount();
    }

    /// <summary>Saves the number of items as the number of gems, in another collection.</summary>
    public static void SaveItemCount() =>
        PlayerService.MoneyService.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, ItemsOnDevice.Length));

    /// <summary>Checks that the count matches the items, so that both collections are from the same moment.</summary>
    public static void CheckConsistent() =>
        Assert.Equal(ItemsOnDevice.Length, PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger());

    public static int[] FindItems(PlayerGachaCollection? gacha) => [.. gacha?.UnknownChests.Select(static chest => chest.ResourceId) ?? []];

    public static ResourceItem MakeItem(int number) => new((ResourceType)1000, number, 1);
}
