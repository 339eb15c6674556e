namespace Treasures;

/// <summary>The saved relics or artifacts of the player, and which one of each kind is equipped.</summary>
/// <param name="name">The prefix of the keys in the save.</param>
/// <param name="kindEnum">The enum of their kinds.</param>
public sealed class PlayerTreasures(string name, Type kindEnum)
{
    private readonly Dictionary<int, Treasure> ownedTreasures = [];
    private readonly Dictionary<string, EquippedTreasure> equippedTreasures = [];

    /// <summary>The ids of all owned treasures, in the order in which they were gained.</summary>
    public IReadOnlyCollection<int> OwnedIds => ownedTreasures.Keys;

    /// <summary>The ids of the equipped treasures, at most one of each kind.</summary>
    public IEnumerable<int> EquippedIds => equippedTreasures.Values.Select(static item => item.Id).Where(ownedTreasures.ContainsKey);

    /// <summary>The level of a treasure, or 0 if the player does not have it.</summary>
    public int GetLevel(int id) => ownedTreasures.GetValueOrDefault(id)?.Level ?? 0;

    public void Add(int id) => ownedTreasures.TryAdd(id, new Treasure(name) { Id = id });

    public void SetLevel(int id, int level) => ownedTreasures[id].Level = level;

    public void Equip(int kind, int id) =>
        equippedTreasures[Enum.GetName(kindEnum, kind)!] = new EquippedTreasure(name) { Kind = kind, Id = id };

    public void Describe(SavedFields fields)
    {
        fields.Items($"{name}_owned", ownedTreasures, static treasure => treasure.Id, () => new Treasure(name));
        fields.Items(
            $"{name}_equipped", equippedTreasures, item => Enum.GetName(kindEnum, item.Kind) ?? "", () => new EquippedTreasure(name));
    }

    private sealed class Treasure(string name) : ISaved
    {
        public int Id { get; set; }

        public int Level { get; set; } = 1;

        public void Describe(SavedFields fields)
        {
            Id = fields.Value($"{name}_id", Id);
            Level = Math.Max(1, fields.Value("level", Level));
        }
    }

    private sealed class EquippedTreasure(string name) : ISaved
    {
        public int Kind { get; set; }

        public int Id { get; set; } = TreasureConstant.NONE;

        public void Describe(SavedFields fields)
        {
            Kind = fields.Value($"{name}_type", Kind);
            Id = fields.Value($"{name}_id", Id);
        }
    }
}
