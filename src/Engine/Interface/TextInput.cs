using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A text field of one line. A click gives it the focus; Enter, Escape or another click ends that.</summary>
/// <remarks>
/// Text that an input method is still composing is shown at the caret, but is no part of <see cref="Text"/> yet.
/// </remarks>
public class TextInput : Node
{
    // The seconds from one appearance of the caret to the next.
    private const float Blink = 1.1f;

    private readonly TextEditor editor = new();

    // The left edge of each character, from the beginning of the text, and the end of the last one.
    private readonly List<float> edges = [];
    private TextStyle style = TextStyle.Row;
    private string hint = "";
    private string composition = "";
    private int compositionCursor;
    private TextBlock? block;
    private TextBlock? hintBlock;
    private float scrolled;
    private float blink;
    private double lastClick = double.NegativeInfinity;
    private Touch? finger;

    public TextInput()
    {
        Background = "ui/well";
        Padding = (22, 10);
        Height = 84;
        MinWidth = 120;
        Touchable = true;
    }

    /// <summary>The text in the field. Setting it does not call <see cref="Edited"/>.</summary>
    public string Text
    {
        get => editor.Text;
        set
        {
            editor.Text = value;
            ClearLayout();
        }
    }

    /// <summary>The text that is shown while the field is empty and does not have the focus.</summary>
    public string Hint
    {
        get => hint;
        set
        {
            hint = value;
            hintBlock = null;
        }
    }

    /// <summary>The highest number of characters, or 0 for any number.</summary>
    public int Limit
    {
        get => editor.Limit;
        set => editor.Limit = value;
    }

    public TextStyle Style
    {
        get => style;
        set
        {
            style = value;
            hintBlock = null;
            ClearLayout();
        }
    }

    /// <summary>Called after each change by the player.</summary>
    public Action<string>? Edited { get; set; }

    /// <summary>Called when the player presses Enter.</summary>
    public Action<string>? Submitted { get; set; }

    public bool HasFocus { get; private set; }

    protected internal override bool TakesFocus => true;

    protected override float MinTouchSize => 88;

    // Shown with non-breaking spaces: plain ones at the end of a line have no width, so that the caret would not move.
    private TextBlock Block => block ??=
        new TextBlock(editor.Text.Insert(editor.Caret, composition).Replace(' ', '\u00A0'), style);

    protected override Vector2 MeasureContent(Vector2 room) => new(room.X, style.Size * style.LineHeight);

    protected internal override void TouchDown(Touch touch)
    {
        finger = touch;
        if (!HasFocus)
        {
            return;
        }

        var index = IndexAt(touch.Position);
        if (Clock.RealTime - lastClick < 0.4)
        {
            editor.SelectWord(index);
        }
        else
        {
            editor.MoveCaret(index, false);
        }

        lastClick = Clock.RealTime;
        ClearLayout();
    }

    protected internal override void TouchMoved(Touch touch)
    {
        if (HasFocus && touch == finger && touch.IsDrag)
        {
            editor.MoveCaret(IndexAt(touch.Position), true);
            ClearLayout();
        }
    }

    protected internal override void TouchUp(Touch touch)
    {
        if (touch == finger && !HasFocus && Contains(touch.Position, 24))
        {
            Game.Interface.Focus = this;
            editor.MoveCaret(IndexAt(touch.Position), false);
            lastClick = Clock.RealTime;
            ClearLayout();
        }

        finger = null;
    }

    protected internal override void TouchLost(Touch touch) => finger = null;

    protected internal override bool TakesDrag(Touch touch) => HasFocus && touch == finger;

    protected internal override void FocusChanged(bool hasFocus)
    {
        HasFocus = hasFocus;
        editor.MoveCaret(editor.Caret, false);
        if (composition.Length > 0)
        {
            // The player already sees what the input method has not finished, and takes it for a part of the text.
            editor.Write(composition);
            composition = "";
            Edited?.Invoke(editor.Text);
        }

        ClearLayout();
        Game.Input.TextArea = hasFocus ? AreaOnCanvas : null;
        if (hasFocus)
        {
            Game.Interface.Animate(this);
        }
    }

    protected internal override void Typed(in InputEvent typed)
    {
        var before = editor.Text;
        switch (typed.Kind)
        {
            case InputKind.Text:
                composition = "";
                editor.Write(typed.Text);
                break;
            case InputKind.Composition:
                composition = typed.Text;
                compositionCursor = Math.Clamp(typed.Cursor, 0, composition.Length);
                break;
            case InputKind.Key when composition.Length == 0:
                Press(typed.Key, typed.Modifiers);
                break;
        }

        ClearLayout();
        if (editor.Text != before)
        {
            Edited?.Invoke(editor.Text);
        }

        if (typed is { Kind: InputKind.Key, Key: Key.Enter } && composition.Length == 0 && HasFocus)
        {
            Game.Interface.Focus = null;
            Submitted?.Invoke(editor.Text);
        }
    }

    protected internal override bool Tick(float seconds)
    {
        blink = (blink + seconds) % Blink;
        return HasFocus;
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        var room = ContentArea;
        var top = room.MidY - (style.Size * style.LineHeight / 2);
        var bottom = top + (style.Size * style.LineHeight);
        painter.PushClip(new SKRect(room.Left - 4, 0, room.Right + 4, Extent.Y));
        if (editor.Text.Length + composition.Length == 0 && !HasFocus)
        {
            hintBlock ??= TextBlock.Shrunk(hint, style with { Color = Recolor(Palette.Muted), Outline = 0 }, room.Width);
            painter.Draw(hintBlock, room.Left, room.MidY - (hintBlock.Height / 2));
        }

        if (HasFocus)
        {
            ScrollToCaret(room.Width);
            var (from, to) = editor.Selection;
            if (from != to)
            {
                painter.Fill(new SKRect(room.Left + EdgeOf(from) - scrolled, top, room.Left + EdgeOf(to) - scrolled, bottom),
                    Recolor(Palette.Edge), 4);
            }
        }

        painter.Draw(Block, room.Left - scrolled, top);
        if (composition.Length > 0)
        {
            painter.Fill(new SKRect(room.Left + EdgeOf(editor.Caret) - scrolled, bottom - 5,
                room.Left + EdgeOf(editor.Caret + composition.Length) - scrolled, bottom - 2), Palette.Gold);
        }

        if (HasFocus && blink < Blink / 2)
        {
            var caret = room.Left + EdgeOf(editor.Caret + compositionCursor) - scrolled;
            painter.Fill(new SKRect(caret - 1.5f, top + 3, caret + 1.5f, bottom - 3), Palette.Gold, 1.5f);
        }

        painter.PopClip();
    }

    private void Press(Key key, KeyModifiers modifiers)
    {
        var extendsSelection = modifiers.HasFlag(KeyModifiers.Shift);
        var byWord = modifiers.HasFlag(KeyModifiers.Word);
        switch (key)
        {
            case Key.Backspace or Key.Delete:
                editor.Delete(key == Key.Delete, byWord);
                break;
            case Key.Left or Key.Right:
                editor.Move(key == Key.Right, byWord, extendsSelection);
                break;
            case Key.Home or Key.Up:
                editor.MoveCaret(0, extendsSelection);
                break;
            case Key.End or Key.Down:
                editor.MoveCaret(editor.Text.Length, extendsSelection);
                break;
            case Key.SelectAll:
                editor.SelectAll();
                break;
            case Key.Copy or Key.Cut when editor.Selected.Length > 0:
                Game.Device.Clipboard = editor.Selected;
                if (key == Key.Cut)
                {
                    editor.Write("");
                }

                break;
            case Key.Paste:
                editor.Write(Game.Device.Clipboard);
                break;
        }
    }

    /// <summary>Scrolls the text so that the caret is visible.</summary>
    private void ScrollToCaret(float room)
    {
        var caret = EdgeOf(editor.Caret + compositionCursor);
        scrolled = Math.Clamp(scrolled, caret - room + 4, caret);
        scrolled = Math.Clamp(scrolled, 0, Math.Max(Block.Width - room + 4, 0));
    }

    /// <summary>Returns how far a character's left edge lies from the beginning of the text.</summary>
    private float EdgeOf(int index)
    {
        if (edges.Count == 0)
        {
            edges.Add(0);
            for (var i = 1; i <= editor.Text.Length + composition.Length; i++)
            {
                edges.Add(Block.Boxes(0, i) is [var box, ..] ? box.Right : edges[^1]);
            }
        }

        return edges[index];
    }

    private int IndexAt(Vector2 point)
    {
        var x = FromCanvas(point).X - ContentArea.Left + scrolled;
        var best = 0;
        for (var i = 1; i <= editor.Text.Length; i++)
        {
            if (Math.Abs(EdgeOf(i) - x) < Math.Abs(EdgeOf(best) - x))
            {
                best = i;
            }
        }

        return best;
    }

    private void ClearLayout()
    {
        block = null;
        edges.Clear();
        blink = 0;
        compositionCursor = composition.Length == 0 ? 0 : compositionCursor;
    }
}
