namespace Owned;

/// <summary>The saved items of one kind, in the order in which they were found.</summary>
/// <param name="idKey">The key of their ids in the saves.</param>
public sealed class OwnedStock(string idKey)
{
    private readonly Dictionary<int, OwnedItem> items = [];

    public IReadOnlyCollection<OwnedItem> Items => items.Values;

    public OwnedItem? Find(int id) => items.GetValueOrDefault(id);

    /// <summary>Adds copies of an item. Returns whether the player didn't own it before.</summary>
    public bool Add(int id, int number)
    {
        var isNew = items.TryAdd(id, new OwnedItem(idKey) { Id = id });
        items[id].CopyCount = int.CreateSaturating((long)items[id].CopyCount + number);
        return isNew;
    }

    public void Describe(SavedFields fields, string key) =>
        fields.Items(key, items, static item => item.Id, () => new OwnedItem(idKey));
}
