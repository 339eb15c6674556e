using Gacha;

namespace Game.Tests.Player;

/// <summary>
/// Progress that can be told apart: each thing earned has a number of its own, and another collection counts them, so that
/// what is lost, and what goes back alone, is seen.
/// </summary>
internal static class Progress
{
    private static PlayerSaveLoadService Saves => Singleton.Of<PlayerSaveLoadService>();

    /// <summary>What this device has.</summary>
    public static int[] Here => Of(Saves.GachaCollection.SnapshotFromDevice);

    /// <summary>What the player is shown of the cloud when they have to choose.</summary>
    public static int[] Shown => Of(Saves.GachaCollection.SnapshotFromFirestore);

    public static void Earn(int number)
    {
        PlayerService.GachaService.KeepClosed(Make(number));
        Count();
    }

    public static void Count() => PlayerService.MoneyService.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, Here.Length));

    /// <summary>Checks that what is counted is there, and no more.</summary>
    public static void CheckWhole() => Assert.Equal(Here.Length, PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger());

    public static int[] Of(PlayerGachaCollection? gacha) => [.. gacha?.ClosedChests.Select(static chest => chest.ResourceId) ?? []];

    public static ResourceItem Make(int number) => new((ResourceType)1000, number, 1);
}
