namespace Ring;

/// <summary>The card of a ring.</summary>
public sealed class RingItemElement(float size = 176) : ItemCard(size)
{
    /// <summary>Shows a ring, or an empty slot for null.</summary>
    public void LoadData(PlayerRing? ring)
    {
        SetPicture(
            LoadSpriteService.LoadRingIcon(ring?.RingSkillId ?? (int)RingConstant.EQUIP_NONE), ring?.Rarity ?? RarityEnum.none);
        SetLevel(ring?.Level ?? 0);
        SetStars(ring?.Star ?? 0);
    }
}
