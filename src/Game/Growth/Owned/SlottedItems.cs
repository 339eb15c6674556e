using Sound;
using UnlockFeature;

namespace Owned;

/// <summary>Items that are equipped in slots: skills and pets. The slots unlock one after another.</summary>
public sealed class SlottedItems(
    ResourceType resourceType, OwnedTable table, Func<OwnedStock> stock, Func<OwnedSlots> slots, Action save)
    : OwnedItems(resourceType, table, stock, save)
{
    private readonly Action save = save;

    /// <summary>Called with the number of a slot and the id of the item that it holds now.</summary>
    public required Action<int, int> Equipped { get; init; }

    /// <summary>Called with the number of a slot that has become empty, and the id of the item that it held.</summary>
    public required Action<int, int> UnEquipped { get; init; }

    /// <summary>The feature that unlocks the first slot. Those of the other slots follow it in the enum.</summary>
    public required FeatureType FirstSlotFeature { get; init; }

    /// <summary>Returns whether a feature is unlocked.</summary>
    public Func<FeatureType, bool> IsUnlocked { get; init; } =
        static feature => Singleton.Of<UnlockFeatureService>().IsUnlocked(feature);

    /// <summary>The <see cref="LogicCode"/> that refuses to equip an item that is in a slot already.</summary>
    public required int AlreadyEquippedCode { get; init; }

    /// <summary>The <see cref="LogicCode"/> that refuses to equip an item in a locked slot.</summary>
    public required int SlotLockedCode { get; init; }

    /// <summary>
    /// Whether <see cref="QuickEquip"/> always puts the best item into the first slot. If not, it keeps the order in which
    /// the items were found, as long as there are enough slots for all of them.
    /// </summary>
    public required bool PutsBestInFirstSlot { get; init; }

    public int SlotCount => slots().Count;

    /// <summary>The ids of the items in the slots.</summary>
    public IEnumerable<int> EquippedIds =>
        Enumerable.Range(1, SlotCount).Select(GetIdInSlot).Where(static id => id != OwnedConstant.NONE);

    public override bool CanEquipBetter => Owned.Any(item => CanQuickEquip(item.Id) || CanReplace(item.Id));

    private int FreeSlot => Enumerable.Range(1, SlotCount)
        .FirstOrDefault(slot => GetIdInSlot(slot) == OwnedConstant.NONE && IsSlotUnlocked(slot));

    private int UnlockedSlotCount => Enumerable.Range(1, SlotCount).TakeWhile(IsSlotUnlocked).Count();

    /// <summary>The id of the item in a slot, or -1.</summary>
    public int GetIdInSlot(int slot) => slots()[slot];

    public override bool IsEquipped(int id) => id != OwnedConstant.NONE && slots().FindSlot(id) != OwnedConstant.NONE;

    public bool IsSlotUnlocked(int slot) =>
        slot >= 1 && slot <= SlotCount && IsUnlocked(FirstSlotFeature + slot - 1);

    /// <summary>Whether a slot is unlocked and empty while the player has an item for it.</summary>
    public bool CanFillSlot(int slot) => GetIdInSlot(slot) == OwnedConstant.NONE && IsSlotUnlocked(slot) &&
        Owned.Any(item => !IsEquipped(item.Id));

    /// <summary>Puts an item into a slot, in place of what was there.</summary>
    public ResultCode Equip(int id, int slot)
    {
        var code = GetEquipCode(id);
        if (code == LogicCode.SUCCESS && !IsSlotUnlocked(slot))
        {
            code = SlotLockedCode;
        }

        if (code == LogicCode.SUCCESS)
        {
            PutIntoSlot(id, slot);
            Game.Current.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.equip));
        }

        return MakeResult(code);
    }

    /// <summary>Whether an item can be equipped and a slot is free.</summary>
    public bool CanQuickEquip(int id) => FreeSlot != 0 && GetEquipCode(id) == LogicCode.SUCCESS;

    /// <summary>Whether all unlocked slots are full, and an item is better than one of those in them.</summary>
    public bool CanReplace(int id) =>
        FreeSlot == 0 && UnlockedSlotCount > 0 && GetEquipCode(id) == LogicCode.SUCCESS && id > EquippedIds.Min();

    /// <summary>Puts an item into the first free slot. Fails if there is none.</summary>
    public ResultCode TryQuickEquip(int id)
    {
        var code = GetEquipCode(id);
        if (code == LogicCode.SUCCESS && FreeSlot == 0)
        {
            code = LogicCode.FAILED;
        }

        if (code == LogicCode.SUCCESS)
        {
            PutIntoSlot(id, FreeSlot);
        }

        return MakeResult(code);
    }

    /// <summary>Fills the slots up to the first locked one with the best items that the player owns.</summary>
    public override ResultCode QuickEquip()
    {
        var unlockedCount = UnlockedSlotCount;
        var idsBefore = Enumerable.Range(1, unlockedCount).Select(GetIdInSlot).ToArray();

        // Slots behind the first locked one keep their items. These must not be put into a second slot.
        var idsInLaterSlots = Enumerable.Range(unlockedCount + 1, SlotCount - unlockedCount).Select(GetIdInSlot).ToHashSet();
        var idsToEquip = Owned.Select(static item => item.Id)
            .Where(id => !idsInLaterSlots.Contains(id)).ToList();
        if (PutsBestInFirstSlot || idsToEquip.Count > unlockedCount)
        {
            idsToEquip.Sort(static (one, other) => other.CompareTo(one));
        }

        for (var slot = 1; slot <= unlockedCount; slot++)
        {
            slots()[slot] = slot <= idsToEquip.Count ? idsToEquip[slot - 1] : OwnedConstant.NONE;
        }

        save();
        for (var slot = 1; slot <= unlockedCount; slot++)
        {
            PublishSlotChange(slot, idsBefore[slot - 1]);
        }

        NotifyViews();
        return MakeResult(LogicCode.SUCCESS);
    }

    /// <summary>Takes an item out of its slot.</summary>
    public void UnEquip(int id)
    {
        if (IsEquipped(id))
        {
            var slot = slots().FindSlot(id);
            slots()[slot] = OwnedConstant.NONE;
            save();
            PublishSlotChange(slot, id);
            NotifyViews();
        }
    }

    public override void Reload()
    {
        // A save may have an item in a slot that isn't owned or no longer exists, or the same one in two slots.
        for (var slot = 1; slot <= SlotCount; slot++)
        {
            var id = GetIdInSlot(slot);
            if (!IsOwned(id) || slots().FindSlot(id) != slot)
            {
                slots()[slot] = OwnedConstant.NONE;
            }
        }

        base.Reload();
    }

    private int GetEquipCode(int id) =>
        !IsOwned(id) ? NotOwnedCode : IsEquipped(id) ? AlreadyEquippedCode : LogicCode.SUCCESS;

    private void PutIntoSlot(int id, int slot)
    {
        slots()[slot] = id;
        save();
        PublishSlotChange(slot, idBefore: OwnedConstant.NONE);
        NotifyViews();
    }

    private void PublishSlotChange(int slot, int idBefore)
    {
        if (GetIdInSlot(slot) is var id and not OwnedConstant.NONE)
        {
            Equipped(slot, id);
        }
        else if (idBefore != OwnedConstant.NONE)
        {
            UnEquipped(slot, idBefore);
        }
    }
}
