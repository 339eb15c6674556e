using System.Text;
using Character;
using Gear;
using Gear.Message;
using PlayerData.Message;

namespace Game.Tests.Growth;

public sealed class GearServiceTests : IDisposable
{
    private readonly TestHost device = new();
    private readonly GearItems weapons;

    public GearServiceTests()
    {
        weapons = PlayerService.GearService.Weapons;
        _ = PlayerService.PlayerStatsService;
    }

    private static double Attack =>
        PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack).GetValueInDouble();

    public void Dispose() => device.Dispose();

    [Fact]
    public void Quick_equip_chooses_the_best_weapon_and_of_equal_ones_the_first_found()
    {
        var equipMessages = new List<(int, double)>();
        WorldMessenger.Sub<GearWeaponEquipped>(message => equipMessages.Add((message.Id, Attack)), -1);
        Assert.Equal((LogicCode.GEAR_NOT_OWNED_YET, false), (weapons.QuickEquip().LogicCode, weapons.CanShowNoti()));
        weapons.OnEarn(3, 1);
        weapons.OnEarn(1, 1);
        var attackBefore = Attack;

        Assert.Equal((3, true), (weapons.BestId, weapons.CanEquipBetter));
        weapons.QuickEquip();
        weapons.OnEarn(1, 20);
        weapons.EnhanceOne(1);

        Assert.Equal((3, 1, true), (weapons.EquippedId, weapons.BestId, weapons.CanEquipBetter));
        weapons.QuickEquip();
        weapons.QuickEquip();
        Assert.Equal([3, 1, 1], equipMessages.Select(static message => message.Item1));
        Assert.Equal(attackBefore * 1.09 / 1.02, equipMessages[0].Item2, 0.01);
        Assert.Equal(LogicCode.GEAR_NOT_OWNED_YET, weapons.Equip(2).LogicCode);
        Assert.Equal(1, weapons.EquippedId);
    }

    [Fact]
    public void Gear_is_saved_in_a_fixed_format()
    {
        weapons.OnEarn(7, 3);
        weapons.Equip(7);
        PlayerService.GearService.Armors.OnEarn(2, 1);

        var savedText = Encoding.UTF8.GetString(SavedFields.Write(
            Singleton.Of<PlayerSaveLoadService>().GearCollection.SnapshotFromDevice!, forDevice: false));

        Assert.EndsWith(
            """
            "weapon_owned":{"7":{"type":7,"number":3,"level":1}},"weapon_equipped":7,"armor_owned":{"2":{"type":2,"number":1,"level":1}},"armor_equipped":-1}
            """, savedText);
    }

    [Fact]
    public void Loading_another_save_updates_the_best_weapon_and_the_stats()
    {
        weapons.OnEarn(28, 1);
        weapons.QuickEquip();
        var attackBefore = Attack;
        var collection = Singleton.Of<PlayerSaveLoadService>().GearCollection;

        collection.SaveData(new PlayerGearCollection());
        WorldMessenger.Pub(default(SelectSnapshotFinish));

        Assert.Equal((-1, -1), (weapons.BestId, weapons.EquippedId));
        Assert.True(Attack < attackBefore / 5);
    }
}
