using Owned;

namespace Gear;

/// <summary>The tables of weapons and armors.</summary>
public sealed class GearConfigData : IConfigData<GearConfigData>
{
    private GearConfigData(Content content)
    {
        Weapons = Read(content, "weapons");
        Armors = Read(content, "armors");
    }

    public OwnedTable Weapons { get; }

    public OwnedTable Armors { get; }

    public static GearConfigData Load(Content content) => new(content);

    private static OwnedTable Read(Content content, string table) => new(
        content.ReadTable(table).Read(static row => OwnedItemCsv.Read(row) with
        {
            EquippedBonuses = row["equipped"].List(StatBonusCsv.Read),
        }),
        content.ReadTable("gear_levels"));
}
