namespace GachaChest;

/// <summary>How many items are in each chest.</summary>
public sealed class GachaChestConfigData : IConfigData<GachaChestConfigData>
{
    private readonly Dictionary<int, int> itemCountsByChest;

    private GachaChestConfigData(Content content) => itemCountsByChest = content.ReadTable("summon_chests")
        .Read(static row => (Id: (int)row.Key("chest").Enum<GachaChestType>(), Quantity: row["things"].Int))
        .ToDictionary(static chest => chest.Id, static chest => chest.Quantity);

    public static GachaChestConfigData Load(Content content) => new(content);

    /// <summary>Returns how many items are in a chest, or null if there is no such chest.</summary>
    public int? GetAmountGacha(int id) => itemCountsByChest.TryGetValue(id, out var quantity) ? quantity : null;
}
