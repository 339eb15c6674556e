using Effect;
using SkiaSharp;

namespace UI;

/// <summary>A speech bubble that explains a node below it. A second click on the same node closes it.</summary>
public sealed class HeroOwnedEffectInfo : Column
{
    private const float TargetDistance = 22;
    private const float TailSize = 34;

    private readonly Label titleTxt = new(TextStyle.Strong with { Size = 28, Color = Palette.Gold }) { Wraps = true };

    private readonly Column effects = new() { Gap = 8 };
    private object? shownSubject;
    private float tailX;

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

    /// <summary>Opens the bubble, or closes it if it explains the same subject already.</summary>
    /// <param name="subject">Identifies what is explained.</param>
    /// <param name="target">The node to which the bubble points.</param>
    /// <param name="title">The first line.</param>
    /// <param name="shownEffects">The effects to list.</param>
    public void Toggle(object subject, Node target, string title, params IEnumerable<EffectData> shownEffects)
    {
        if (subject.Equals(shownSubject))
        {
            TurnOffBoard();
            return;
        }

        shownSubject = subject;
        titleTxt.Text = title;
        effects.DestroyChildren();
        foreach (var effect in shownEffects)
        {
            effects.Add(new EffectRow(EffectRowStyle.Dark)).SetData(effect);
        }

        effects.Active = effects.Children.Count > 0;

        // The bubble stays within its parent, and its tail points at the target.
        var container = (Node)Parent!;
        var targetCenter = container.FromCanvas(target.Center);
        var left = Math.Clamp(targetCenter.X - (Width / 2), 0, container.Extent.X - Width);
        Offset = new Vector2(left, targetCenter.Y - (target.Extent.Y / 2) - TargetDistance - container.Extent.Y);
        tailX = targetCenter.X - left;
        Active = true;
    }

    /// <summary>Closes the bubble.</summary>
    public void TurnOffBoard()
    {
        shownSubject = null;
        Active = false;
    }

    protected override void Paint(Painter painter)
    {
        DrawBubble(painter, Palette.Ink, 0);
        DrawBubble(painter, Recolor(Palette.Edge), 5);
        DrawBubble(painter, Recolor(Palette.Panel), 9);
        base.Paint(painter);
    }

    private void DrawBubble(Painter painter, SKColor color, float margin)
    {
        var halfTail = (TailSize / 2) - margin;
        painter.Push(Matrix3x2.CreateRotation(MathF.PI / 4) * Matrix3x2.CreateTranslation(tailX, Extent.Y - 12));
        painter.Fill(new SKRect(-halfTail, -halfTail, halfTail, halfTail), color, 5);
        painter.Pop();
        painter.Fill(SKRect.Inflate(Area, -margin, -margin), color, 30 - margin);
    }
}
