namespace ItemLinking;

/// <summary>Whether the items of a link set are weapons, skills or pets.</summary>
public enum ItemLinkingType
{
    gear_weapon = 0,
    pet = 1,
    skill = 2,
}
