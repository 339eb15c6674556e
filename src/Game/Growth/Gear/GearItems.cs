using Effect;
using Owned;
using Sound;

namespace Gear;

/// <summary>All weapons or all armors. One of them is equipped, which gives additional bonuses.</summary>
public sealed class GearItems(ResourceType resourceType, OwnedTable table, Func<PlayerGears> gears, Action save)
    : OwnedItems(resourceType, table, () => gears().Owned, save)
{
    /// <summary>Called with the id of the weapon or armor that was equipped.</summary>
    public required Action<int> Equipped { get; init; }

    /// <summary>The id of the equipped weapon or armor, or -1.</summary>
    public int EquippedId => IsOwned(gears().EquippedId) ? gears().EquippedId : OwnedConstant.NONE;

    /// <summary>
    /// The id of the owned item with the highest bonus when equipped, or -1. Of equal ones, the one found first.
    /// </summary>
    public int BestId { get; private set; } = OwnedConstant.NONE;

    public override bool CanEquipBetter => BestId != OwnedConstant.NONE && BestId != EquippedId;

    /// <summary>Whether this kind of gear shows a red dot.</summary>
    public bool CanShowNoti() => CanEquipBetter || CanEnhanceAll();

    /// <summary>The additional bonuses that an item gives at a level while it is equipped.</summary>
    public IReadOnlyList<EffectData> GetEquippedEffects(int id, int level) =>
        GetEffects(Table.Find(id)?.EquippedBonuses ?? [], level);

    public override bool IsEquipped(int id) => id == EquippedId;

    public override bool CanShowNoti(int id) => id == BestId && CanEquipBetter;

    /// <summary>Equips a weapon or armor.</summary>
    public ResultCode Equip(int id)
    {
        if (!IsOwned(id))
        {
            return MakeResult(NotOwnedCode);
        }

        gears().EquippedId = id;
        SaveAndNotify(() => Equipped(id));
        Game.Current.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.equip));
        return MakeResult(LogicCode.SUCCESS);
    }

    public override ResultCode QuickEquip() => Equip(BestId);

    public override void Reload()
    {
        base.Reload();
        BestId = Owned.Where(item => Table.Find(item.Id) is { EquippedBonuses.Count: > 0 })
            .MaxBy(item => Table.Find(item.Id)!.EquippedBonuses[0].GetValue(item.Level))?.Id ?? OwnedConstant.NONE;
    }

    protected override IEnumerable<EffectData> GatherEffects() =>
        base.GatherEffects().Concat(GetEquippedEffects(EquippedId, GetLevel(EquippedId)));
}
