namespace ItemLinking;

/// <summary>The kind of the items in a link set.</summary>
public enum ItemLinkingType
{
    gear_weapon = 0,
    pet = 1,
    skill = 2,
}
