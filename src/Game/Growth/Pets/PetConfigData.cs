using System.Diagnostics.CodeAnalysis;
using Owned;

namespace Pet;

/// <summary>The tables of pets.</summary>
public sealed class PetConfigData : IConfigData<PetConfigData>
{
    private readonly Dictionary<int, PetCommonConfig> petConfigs;

    private PetConfigData(Content content)
    {
        var rows = content.ReadTable("pets").Read(
            static row => (Item: OwnedItemCsv.Read(row), Common: PetCommonConfig.Read(row)));
        Pets = new OwnedTable([.. rows.Select(static row => row.Item)], content.ReadTable("pet_levels"));
        petConfigs = rows.ToDictionary(static row => row.Common.Id, static row => row.Common);
    }

    public OwnedTable Pets { get; }

    public static PetConfigData Load(Content content) => new(content);

    public bool TryGetPetCommonConfig(int petId, [NotNullWhen(true)] out PetCommonConfig? pet) =>
        petConfigs.TryGetValue(petId, out pet);

    /// <summary>The ids of all pets of a type.</summary>
    public List<int> GetPetIdByType(PetType petType) =>
        [.. Pets.Ids.Where(id => petConfigs[id].PetType.Contains(petType))];
}
