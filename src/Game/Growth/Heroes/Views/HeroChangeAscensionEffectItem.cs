using Character;
using Player;
using SkiaSharp;

namespace UI;

/// <summary>A round button with the icon of a hero's ascension bonus, and the number of the hero's ascensions.</summary>
public sealed class HeroChangeAscensionEffectItem : BaseButtonUI
{
    private const float ButtonSize = 112;

    private readonly Picture icon = new() { Floats = true, Anchor = Anchor.Fill, Margin = 20 };
    private readonly Picture lockObj = new("icon_menu/lock") { Size = 54, Floats = true, Anchor = Anchor.Middle };
    private readonly Label starTxt = new(TextStyle.Row with { Size = 26 }) { Anchor = Anchor.Middle };
    private readonly Box starBadge;

    public HeroChangeAscensionEffectItem()
    {
        Size = ButtonSize;
        CornerRadius = ButtonSize / 2;
        Fill = Palette.Ink;
        starBadge = new Box
        {
            Floats = true,
            Anchor = Anchor.Bottom,
            Offset = new Vector2(0, 8),
            MinWidth = 42,
            Height = 34,
            CornerRadius = 17,
            Fill = Palette.Ink,
            Children = [starTxt],
        };
        Children = [MakeCircle(5, 0xFFFFD35A), MakeCircle(11, 0xFF3A2F86), icon, lockObj, starBadge];
    }

    /// <param name="ascension">The last ascension of the hero, or the first one.</param>
    /// <param name="isActive">Whether the hero has ascended.</param>
    public void InitData(HeroAscensionConfigCsv ascension, bool isActive)
    {
        icon.Key = LoadSpriteService.LoadOwnedEffectNodeIcon(ascension.Effect.EffectType, (StatType)ascension.Effect.EffectTargetId);
        icon.Alpha = isActive ? 1 : 0.35f;
        lockObj.Active = !isActive;
        starBadge.Active = isActive;
        starTxt.Text = $"{ascension.StarLevel}";
    }

    private static Node MakeCircle(float margin, uint color) => new()
    {
        Floats = true,
        Anchor = Anchor.Fill,
        Margin = margin,
        CornerRadius = (ButtonSize / 2) - margin,
        Fill = new SKColor(color),
    };
}
