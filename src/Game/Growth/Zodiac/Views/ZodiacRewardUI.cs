using SkiaSharp;

namespace Zodiac;

/// <summary>A reward for a ticket: a star, which may be new, or zodiac experience.</summary>
public sealed class ZodiacRewardUI : Column
{
    private const float HopTime = 0.3f;

    private readonly ModuleUiItemReward card;

    /// <param name="item">The reward.</param>
    /// <param name="size">The width and height of its card.</param>
    /// <param name="isLarge">Whether a text below the card says if the star is new.</param>
    public ZodiacRewardUI(ResourceItem item, float size, bool isLarge)
    {
        var isStar = item.ResourceType == ResourceType.zodiac_star;
        var isNew = isStar && PlayerService.ZodiacService.IsNewStar(item.ResourceId);
        var name = isLarge && !isStar
            ? Text(LocalizeConstant.ZODIAC_RECEIVE_BONUS)
            : LocalizeService.GetLocalizeResourceName(item.ResourceType, item.ResourceId);
        card = new ModuleUiItemReward(size) { Anchor = Anchor.Top };
        card.InitData(item);
        if (isNew)
        {
            var color = RarityService.GetColor(PlayerService.ZodiacService.GetStarRarity(item.ResourceId));
            card.Add(new Picture("ui/glow")
            {
                Floats = true,
                Anchor = Anchor.Middle,
                Size = size * 1.8f,
                Order = -2,
                Tint = new Tint(color),
            });
            card.Add(new NewBadge());
        }
        else if (isStar)
        {
            card.SetCornerPicture("icon_menu/arrow_up");
        }
        else
        {
            // Only stars have a coloured card.
            card.SetPicture(LoadSpriteService.LoadIcon(item.ResourceType, item.ResourceId), "ui/row");
        }

        card.Amount.Active = !isStar;

        Gap = 8;
        Children =
        [
            card,
            new Label(name, TextStyle.Strong with { Size = isLarge ? 34 : 24, Color = isStar ? SKColors.White : Palette.Secondary })
            {
                Align = TextAlign.Center,
                Wraps = true,
                MaxLines = 2,
            },
        ];
        if (isLarge)
        {
            Add(new Label(Text(
                isNew ? LocalizeConstant.ZODIAC_GET_NEW_STAR
                : isStar ? LocalizeConstant.ZODIAC_GET_OLD_STAR
                : LocalizeConstant.ZODIAC_DID_NOT_FIND_STAR), TextStyle.Heading with { Color = isNew ? Palette.Gold : Palette.Secondary })
            {
                Align = TextAlign.Center,
                Wraps = true,
            });
        }
    }

    /// <summary>Lets the reward pop up after this number of seconds.</summary>
    public void Pop(float delay)
    {
        Scale = Vector2.Zero;
        Animate().Delay(delay).ScaleTo(1, HopTime, Ease.Back);
    }
}
