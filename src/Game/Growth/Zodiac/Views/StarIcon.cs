using SkiaSharp;

namespace Zodiac;

/// <summary>The picture of a star, or of the item that it holds. Pale and locked until the star is found.</summary>
public sealed class StarIcon : Box
{
    private static readonly SKColor PlusColor = new(0xFF33975C);
    private static readonly Tint LockedTint = new(new SKColor(0xFFA9A4CC));

    private readonly ZodiacStarCsv star;
    private readonly Picture icon;
    private readonly Picture itemIcon;
    private readonly Box plusBadge;
    private readonly Picture lockIcon;
    private readonly Label levelTxt;

    public StarIcon(ZodiacStarCsv star, float size)
    {
        this.star = star;
        Size = size;
        icon = new Picture { Anchor = Anchor.Fill };
        itemIcon = new Picture { Size = size * 0.5f, Anchor = Anchor.Middle };
        plusBadge = new Box
        {
            Size = size * 0.34f,
            CornerRadius = size * 0.17f,
            Fill = Palette.Ink,
            Anchor = Anchor.TopLeft,
            Children =
            [
                new Node { Floats = true, Anchor = Anchor.Fill, Margin = size * 0.03f, CornerRadius = size * 0.14f, Fill = PlusColor },
                new Picture("icon_menu/plus") { Size = size * 0.24f, Anchor = Anchor.Middle },
            ],
        };
        lockIcon = new Picture("icon_menu/lock") { Size = size * 0.4f, Anchor = Anchor.BottomRight };
        levelTxt = new Label(TextStyle.Strong with { Size = 28, Outline = 0.15f })
        {
            Floats = true,
            Anchor = Anchor.Bottom,
            Offset = new Vector2(0, 18),
        };
        Children = [icon, itemIcon, plusBadge, lockIcon, levelTxt];
    }

    /// <summary>Updates the icon.</summary>
    public void LoadData()
    {
        var playerStar = PlayerService.ZodiacService.GetPlayerStar(star.Id);
        var hasItem = playerStar is { HasItem: true };
        icon.Key = hasItem
            ? LoadSpriteService.LoadHolderZodiacStarRarity(star.StarRarity)
            : LoadSpriteService.LoadZodiacStarRarity(star.StarRarity);
        icon.Tint = playerStar is null ? LockedTint : default;
        itemIcon.Key = hasItem ? ZodiacService.GetItemEquipSprite(star.EquipItemType, playerStar!.EquippedItemId) : "";
        plusBadge.Active = playerStar is { HasItem: false };
        lockIcon.Active = playerStar is null;
        levelTxt.Active = playerStar is not null;
        levelTxt.Text = Text(LocalizeConstant.LV_X, playerStar?.Level ?? 0);
    }
}
