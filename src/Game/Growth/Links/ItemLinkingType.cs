namespace ItemLinking;

/// <summary>What a link set is made of.</summary>
public enum ItemLinkingType
{
    gear_weapon = 0,
    pet = 1,
    skill = 2,
}
