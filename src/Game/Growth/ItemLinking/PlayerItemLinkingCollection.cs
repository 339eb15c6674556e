namespace ItemLinking;

/// <summary>The saved levels of the link sets that were raised at least once, by id.</summary>
public sealed class PlayerItemLinkingCollection : BasePlayerComponent
{
    private readonly Dictionary<int, PlayerItemLinking> weapons = [];
    private readonly Dictionary<int, PlayerItemLinking> pets = [];
    private readonly Dictionary<int, PlayerItemLinking> skills = [];

    public Dictionary<int, PlayerItemLinking> GetDictItemLinkingCollectionsByType(ItemLinkingType type) => type switch
    {
        ItemLinkingType.gear_weapon => weapons,
        ItemLinkingType.pet => pets,
        _ => skills,
    };

    protected override void Describe(SavedFields fields)
    {
        fields.Items("linking_gear", weapons, static set => set.Id);
        fields.Items("linking_pet", pets, static set => set.Id);
        fields.Items("linking_skill", skills, static set => set.Id);
    }
}
