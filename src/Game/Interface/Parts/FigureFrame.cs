using SkiaSharp;

namespace UI;

/// <summary>A dark frame for a character (a <see cref="FigureView"/>), with a soft glow behind it.</summary>
public sealed class FigureFrame : Box
{
    /// <summary>The key of the owl, which is shown in empty lists, in questions and in tutorial dialogs.</summary>
    public const string OwlPicture = "pets/pet_2";

    private static readonly SKColor GlowColor = new(0xB07237BC);

    /// <param name="glowSize">The width and height of the glow.</param>
    public FigureFrame(float glowSize)
    {
        CornerRadius = 30;
        Clips = true;
        Fill = Palette.Inset;
        Children =
        [
            new Picture("ui/glow")
            {
                Size = glowSize,
                Floats = true,
                Anchor = Anchor.Middle,
                Tint = new Tint(GlowColor),
            },
        ];
    }

    /// <summary>Creates a frame in which the owl sleeps, for a view that has nothing to list.</summary>
    public static FigureFrame MakeEmptyState() => new(glowSize: 760)
    {
        Height = 400,
        Margin = (0, 0, 0, 20),
        Children =
        [
            new FigureView(OwlPicture) { Anchor = Anchor.Bottom, Width = 320, Height = 310, Margin = (0, 0, 0, 40) },
            new Picture("icon_menu/sleep") { Size = 120, Anchor = Anchor.TopRight, Margin = (0, 30, 200, 0) },
        ],
    };
}
