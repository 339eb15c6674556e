using Character;
using Player;
using SkiaSharp;

namespace UI;

/// <summary>The bonus of the gates that a hero has passed, and how many these are.</summary>
public sealed class HeroChangeAscensionEffectItem : BaseButtonUI
{
    private const float Side = 112;

    private readonly Picture icon = new() { Floats = true, Anchor = Anchor.Fill, Margin = 20 };
    private readonly Picture lockObj = new("icon_menu/lock") { Size = 54, Floats = true, Anchor = Anchor.Middle };
    private readonly Label starTxt = new(TextStyle.Row with { Size = 26 }) { Anchor = Anchor.Middle };
    private readonly Box star;

    public HeroChangeAscensionEffectItem()
    {
        Size = Side;
        Corner = Side / 2;
        Fill = Palette.Ink;
        star = new Box
        {
            Floats = true,
            Anchor = Anchor.Bottom,
            Offset = new Vector2(0, 8),
            MinWidth = 42,
            Height = 34,
            Corner = 17,
            Fill = Palette.Ink,
            Children = [starTxt],
        };
        Children = [Ring(5, 0xFFFFD35A), Ring(11, 0xFF3A2F86), icon, lockObj, star];
    }

    /// <param name="gate">The last gate that was passed, or the first one.</param>
    /// <param name="isActive">Whether it was passed.</param>
    public void InitData(HeroAscensionConfigCsv gate, bool isActive)
    {
        icon.Key = LoadSpriteService.LoadOwnedEffectNodeIcon(gate.Effect.EffectType, (StatType)gate.Effect.EffectTargetId);
        icon.Alpha = isActive ? 1 : 0.35f;
        lockObj.Active = !isActive;
        star.Active = isActive;
        starTxt.Text = $"{gate.StarLevel}";
    }

    private static Node Ring(float margin, uint color) => new()
    {
        Floats = true,
        Anchor = Anchor.Fill,
        Margin = margin,
        Corner = (Side / 2) - margin,
        Fill = new SKColor(color),
    };
}
