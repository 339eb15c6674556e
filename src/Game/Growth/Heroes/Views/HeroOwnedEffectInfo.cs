using Effect;
using SkiaSharp;

namespace UI;

/// <summary>A speech bubble that explains something below it. A second click on the same thing closes it.</summary>
public sealed class HeroOwnedEffectInfo : Column
{
    private const float Distance = 22;
    private const float Tail = 34;

    private readonly Label titleTxt = new(TextStyle.Strong with { Size = 28, Color = Palette.Gold }) { Wraps = true };

    private readonly Column effects = new() { Gap = 8 };
    private object? shown;
    private float tailAt;

    public HeroOwnedEffectInfo()
    {
        Floats = true;
        Anchor = Anchor.BottomLeft;
        Width = 500;
        Padding = 26;
        Gap = 10;
        Order = 10;
        Children = [titleTxt, effects];
        TurnOffBoard();
    }

    /// <summary>Opens the bubble, or closes it if it explains the same thing already.</summary>
    /// <param name="about">Identifies what is explained.</param>
    /// <param name="above">The node to which the bubble points.</param>
    /// <param name="title">The first line.</param>
    /// <param name="list">The effects to list.</param>
    public void Toggle(object about, Node above, string title, params IEnumerable<EffectData> list)
    {
        if (about.Equals(shown))
        {
            TurnOffBoard();
            return;
        }

        shown = about;
        titleTxt.Text = title;
        effects.DestroyChildren();
        foreach (var effect in list)
        {
            effects.Add(new EffectRow(EffectRowStyle.Dark)).SetData(effect);
        }

        effects.Active = effects.Children.Count > 0;

        // The bubble stays within its parent, and its tail points at what was clicked.
        var room = (Node)Parent!;
        var at = room.FromCanvas(above.Center);
        var left = Math.Clamp(at.X - (Width / 2), 0, room.Extent.X - Width);
        Offset = new Vector2(left, at.Y - (above.Extent.Y / 2) - Distance - room.Extent.Y);
        tailAt = at.X - left;
        Active = true;
    }

    public void TurnOffBoard()
    {
        shown = null;
        Active = false;
    }

    protected override void Paint(Painter painter)
    {
        Draw(painter, Palette.Ink, 0);
        Draw(painter, Recolor(Palette.Edge), 5);
        Draw(painter, Recolor(Palette.Panel), 9);
        base.Paint(painter);
    }

    private void Draw(Painter painter, SKColor color, float margin)
    {
        var half = (Tail / 2) - margin;
        painter.Push(Matrix3x2.CreateRotation(MathF.PI / 4) * Matrix3x2.CreateTranslation(tailAt, Extent.Y - 12));
        painter.Fill(new SKRect(-half, -half, half, half), color, 5);
        painter.Pop();
        painter.Fill(SKRect.Inflate(Area, -margin, -margin), color, 30 - margin);
    }
}
