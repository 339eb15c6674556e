using SkiaSharp;

namespace Zodiac;

/// <summary>The picture of a star, or of the item that it holds. Pale and locked until the star is found.</summary>
public sealed class StarIcon : Box
{
    private static readonly SKColor Green = new(0xFF33975C);
    private static readonly Tint Dark = new(new SKColor(0xFFA9A4CC));

    private readonly ZodiacStarCsv star;
    private readonly Picture icon;
    private readonly Picture held;
    private readonly Box plus;
    private readonly Picture closed;
    private readonly Label levelTxt;

    public StarIcon(ZodiacStarCsv star, float size)
    {
        this.star = star;
        Size = size;
        icon = new Picture { Anchor = Anchor.Fill };
        held = new Picture { Size = size * 0.5f, Anchor = Anchor.Middle };
        plus = new Box
        {
            Size = size * 0.34f,
            Corner = size * 0.17f,
            Fill = Palette.Ink,
            Anchor = Anchor.TopLeft,
            Children =
            [
                new Node { Floats = true, Anchor = Anchor.Fill, Margin = size * 0.03f, Corner = size * 0.14f, Fill = Green },
                new Picture("icon_menu/plus") { Size = size * 0.24f, Anchor = Anchor.Middle },
            ],
        };
        closed = new Picture("icon_menu/lock") { Size = size * 0.4f, Anchor = Anchor.BottomRight };
        levelTxt = new Label(TextStyle.Strong with { Size = 28, Outline = 0.15f })
        {
            Floats = true,
            Anchor = Anchor.Bottom,
            Offset = new Vector2(0, 18),
        };
        Children = [icon, held, plus, closed, levelTxt];
    }

    /// <summary>Shows the star as it is now.</summary>
    public void LoadData()
    {
        var mine = PlayerService.ZodiacService.GetPlayerStar(star.Id);
        var holds = mine is { HasItem: true };
        icon.Key = holds
            ? LoadSpriteService.LoadHolderZodiacStarRarity(star.StarRarity)
            : LoadSpriteService.LoadZodiacStarRarity(star.StarRarity);
        icon.Tint = mine is null ? Dark : default;
        held.Key = holds ? ZodiacService.GetItemEquipSprite(star.EquipItemType, mine!.EquippedItemId) : "";
        plus.Active = mine is { HasItem: false };
        closed.Active = mine is null;
        levelTxt.Active = mine is not null;
        levelTxt.Text = Text(LocalizeConstant.LV_X, mine?.Level ?? 0);
    }
}
