namespace Owned;

/// <summary>The slots for equipped skills or pets, counted from 1.</summary>
public sealed class OwnedSlots
{
    private readonly Dictionary<int, Slot> slots = [];
    private readonly string idKey;

    /// <param name="count">The number of slots.</param>
    /// <param name="idKey">The key under which a slot saves the id that it holds.</param>
    public OwnedSlots(int count, string idKey)
    {
        Count = count;
        this.idKey = idKey;
        Clear();
    }

    public int Count { get; }

    /// <summary>The id of the item in a slot; -1 if the slot is empty or doesn't exist.</summary>
    public int this[int slot]
    {
        get => slots.GetValueOrDefault(slot)?.Id ?? OwnedConstant.NONE;
        set => slots[slot].Id = value;
    }

    /// <summary>The number of the first slot that holds the item with this id, or -1.</summary>
    public int FindSlot(int id)
    {
        for (var slot = 1; slot <= Count; slot++)
        {
            if (this[slot] == id)
            {
                return slot;
            }
        }

        return OwnedConstant.NONE;
    }

    public void Describe(SavedFields fields, string key)
    {
        fields.Items(key, slots, static slot => slot.Number, () => new Slot(idKey));
        if (slots.Count != Count || !slots.Keys.All(number => number >= 1 && number <= Count))
        {
            Clear();
        }
    }

    private void Clear()
    {
        slots.Clear();
        for (var number = 1; number <= Count; number++)
        {
            slots.Add(number, new Slot(idKey) { Number = number });
        }
    }

    private sealed class Slot(string idKey) : ISaved
    {
        public int Number { get; set; }

        public int Id { get; set; } = OwnedConstant.NONE;

        public void Describe(SavedFields fields)
        {
            Number = fields.Value("slot", Number);
            Id = fields.Value(idKey, Id);
        }
    }
}
