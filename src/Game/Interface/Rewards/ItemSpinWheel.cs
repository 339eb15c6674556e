/*
 * The constructor builds the picture, the amount and a light that starts transparent, and a click
 * previews the item. Select and UnSelect then change nothing but the opacity of the light, and
 * share fadeTween so that one can cancel the fade of the other.
 */
using Preview;

namespace UI;

/// <summary>A reward on the wheel of the roulette. It is lit while it is under the pointer.</summary>
public sealed class ItemSpinWheel : Button
{
    private const float FadeTime = 0.25f;

    private readonly Picture light = new("roulette/light") { Floats = true, Anchor = Anchor.Middle, Alpha = 0 };
    private Tween fadeTween;

    public ItemSpinWheel(ResourceItem item, float size)
    {
        Size = size;
        // The light is wider than the item: at a size of 100 it is 155, and reaches 27.5 past each
        // side.
        light.Size = size * 1.55f;
        var quantity = new NumberLabel(TextStyle.Strong with { Size = MathF.Round(size * 0.24f), Outline = 0.15f })
        {
            Floats = true,
            Anchor = Anchor.Bottom,
            Margin = (0, 0, 0, size * 0.02f),
        };
        quantity.SetQuantity(item.ResourceBigNumber);
        Children =
        [
            light,
            new Picture(LoadSpriteService.LoadIcon(item.ResourceType, item.ResourceId))
            {
                Size = size * 0.66f,
                Floats = true,
                Anchor = Anchor.Top,
                Margin = (0, size * 0.06f, 0, 0),
            },
            quantity,
        ];
        this.PreviewOnClick(item.ResourceType, item.ResourceId);
    }

    /// <summary>Switches the light on.</summary>
    public void Select()
    {
        // A fade still running from UnSelect would otherwise go on dimming the light that is
        // switched on here.
        fadeTween.Stop();
        light.Alpha = 1;
    }

    /// <summary>Switches the light off, slowly or at once.</summary>
    public void UnSelect(bool isPlayAnim)
    {
        fadeTween.Stop();
        if (isPlayAnim)
        {
            fadeTween = light.Animate().FadeTo(0, FadeTime);
        }
        else
        {
            light.Alpha = 0;
        }
    }
}
