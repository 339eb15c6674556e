/*
 * Lets the player edit one line of text: a TextEditor holds the text, caret and selection, while
 * this node handles focus, touches, keys, scrolling and painting. Touches and Typed change the
 * editor or the composition and then call ClearLayout, which drops the text block and the
 * character edges. Paint and FindIndex build them again on demand. Any new code that changes the
 * text, caret or composition has to call ClearLayout too, because the block contains the
 * composition inserted at the caret. Focus is requested through Game.Interface.Focus, which
 * reports back through FocusChanged.
 */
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
    private const float BlinkSeconds = 1.1f;

    private readonly TextEditor editor = new();

    // The left edge of each character, from the beginning of the text, and the end of the last one.
    private readonly List<float> characterEdges = [];
    private TextStyle style = TextStyle.Row;
    private string hint = "";
    private string composition = "";
    /// <summary>
    /// Counted from the caret, not from the beginning of the text, so that the caret is drawn at
    /// the sum of both.
    /// </summary>
    private int compositionCursor;
    private TextBlock? block;
    private TextBlock? hintBlock;
    /// <summary>
    /// How far the text is shifted to the left. It changes only while the field has the focus, and
    /// FindIndex adds it back to find the character under a touch.
    /// </summary>
    private float scrollOffset;
    private float blinkTime;
    /// <summary>
    /// Negative infinity makes the time since the last click infinite, so that a first click is
    /// never taken for a double click.
    /// </summary>
    private double lastClickTime = double.NegativeInfinity;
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

    /// <summary>The text that is shown while the field is empty.</summary>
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
    public int MaxLength
    {
        get => editor.MaxLength;
        // The limit applies to text that is set or written afterwards; the present text is not
        // shortened.
        set => editor.MaxLength = value;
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
        // Without the focus a press only remembers the finger. The focus comes in TouchUp, and
        // until then TakesDrag refuses the touch, so that a drag starting here does not select
        // text.
        if (!HasFocus)
        {
            return;
        }

        var index = FindIndex(touch.Position);
        if (Clock.RealTime - lastClickTime < 0.4)
        {
            editor.SelectWord(index);
        }
        else
        {
            editor.MoveCaret(index, false);
        }

        lastClickTime = Clock.RealTime;
        ClearLayout();
    }

    protected internal override void TouchMoved(Touch touch)
    {
        if (HasFocus && touch == finger && touch.IsDrag)
        {
            // The selection keeps the end that TouchDown set, and only the caret follows the
            // finger. Waiting for IsDrag keeps a slightly unsteady click from selecting anything.
            editor.MoveCaret(FindIndex(touch.Position), true);
            ClearLayout();
        }
    }

    protected internal override void TouchUp(Touch touch)
    {
        if (touch == finger && !HasFocus && Contains(touch.Position, 24))
        {
            // This calls FocusChanged before it returns, which sets HasFocus and drops the
            // selection. The caret is placed after that, and the time is noted so that a second
            // press within 0.4 seconds selects a word.
            Game.Interface.Focus = this;
            editor.MoveCaret(FindIndex(touch.Position), false);
            lastClickTime = Clock.RealTime;
            ClearLayout();
        }

        finger = null;
    }

    protected internal override void TouchLost(Touch touch) => finger = null;

    protected internal override bool TakesDrag(Touch touch) => HasFocus && touch == finger;

    protected internal override void FocusChanged(bool hasFocus)
    {
        HasFocus = hasFocus;
        // Drops the selection first, since Write below would otherwise replace the selected text
        // with the composition instead of inserting it at the caret.
        editor.MoveCaret(editor.Caret, false);
        if (composition.Length > 0)
        {
            // The player already sees what the input method has not finished, and takes it for a part of the text.
            editor.Write(composition);
            composition = "";
            Edited?.Invoke(editor.Text);
        }

        ClearLayout();
        // When the focus passes from one field to another, UIRoot tells the old one first, so that
        // its null is overwritten by the area of the new one.
        Game.Input.TextArea = hasFocus ? AreaOnCanvas : null;
        if (hasFocus)
        {
            Game.Interface.Animate(this);
        }
    }

    protected internal override void Typed(in InputEvent typed)
    {
        var previousText = editor.Text;
        switch (typed.Kind)
        {
            case InputKind.Text:
                // The finished text takes the place of the composition, which would otherwise be
                // shown beside it.
                composition = "";
                editor.Write(typed.Text);
                break;
            case InputKind.Composition:
                composition = typed.Text;
                compositionCursor = Math.Clamp(typed.Cursor, 0, composition.Length);
                break;
            // During a composition keys are ignored here, so that Backspace or an arrow does not
            // change the text around it.
            case InputKind.Key when composition.Length == 0:
                HandleKey(typed.Key, typed.Modifiers);
                break;
        }

        // Needed even if only the caret moved, because it also restarts the blinking and so shows
        // the caret at once.
        ClearLayout();
        // Comparing the texts keeps Edited from being called for keys that only move the caret or
        // select.
        if (editor.Text != previousText)
        {
            Edited?.Invoke(editor.Text);
        }

        if (typed is { Kind: InputKind.Key, Key: Key.Enter } && composition.Length == 0 && HasFocus)
        {
            // The focus is given up before the callback, so that a handler of Submitted can give
            // it to this or another node and have it stay there.
            Game.Interface.Focus = null;
            Submitted?.Invoke(editor.Text);
        }
    }

    protected internal override bool Tick(float seconds)
    {
        // The caret shows during the first half of each period, here 0.55 of 1.1 seconds. A time
        // of 1.0 plus 0.2 wraps round to 0.1, which shows it again.
        blinkTime = (blinkTime + seconds) % BlinkSeconds;
        return HasFocus;
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        var room = ContentArea;
        var top = room.MidY - (style.Size * style.LineHeight / 2);
        var bottom = top + (style.Size * style.LineHeight);
        // Cuts off text that is scrolled out of view. The 4 units of slack on both sides leave
        // room for the caret, which reaches 1.5 units to either side of its position.
        painter.PushClip(new SKRect(room.Left - 4, 0, room.Right + 4, Extent.Y));
        if (editor.Text.Length + composition.Length == 0)
        {
            hintBlock ??= TextBlock.CreateShrunk(hint, style with { Color = Recolor(Palette.Muted), Outline = 0 }, room.Width);
            painter.Draw(hintBlock, room.Left, room.MidY - (hintBlock.Height / 2));
        }

        if (HasFocus)
        {
            // Comes before all drawing that subtracts scrollOffset, so that selection, text and
            // caret use the same offset in this frame.
            ScrollToCaret(room.Width);
            var (from, to) = editor.Selection;
            if (from != to)
            {
                painter.Fill(new SKRect(room.Left + GetEdge(from) - scrollOffset, top, room.Left + GetEdge(to) - scrollOffset, bottom),
                    Recolor(Palette.Edge), 4);
            }
        }

        painter.Draw(Block, room.Left - scrollOffset, top);
        if (composition.Length > 0)
        {
            painter.Fill(new SKRect(room.Left + GetEdge(editor.Caret) - scrollOffset, bottom - 5,
                room.Left + GetEdge(editor.Caret + composition.Length) - scrollOffset, bottom - 2), Palette.Gold);
        }

        if (HasFocus && blinkTime < BlinkSeconds / 2)
        {
            var caretX = room.Left + GetEdge(editor.Caret + compositionCursor) - scrollOffset;
            painter.Fill(new SKRect(caretX - 1.5f, top + 3, caretX + 1.5f, bottom - 3), Palette.Gold, 1.5f);
        }

        painter.PopClip();
    }

    private void HandleKey(Key key, KeyModifiers modifiers)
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
            // The condition holds for both keys, so that without a selection the clipboard keeps
            // its content.
            case Key.Copy or Key.Cut when editor.SelectedText.Length > 0:
                Game.Device.Clipboard = editor.SelectedText;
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
    private void ScrollToCaret(float visibleWidth)
    {
        var caretX = GetEdge(editor.Caret + compositionCursor);
        // Moves no further than needed. With 200 visible and the caret at 350, an offset of 0
        // becomes 154, which shows the caret at 196. The width must be at least 4, because
        // Math.Clamp throws if the lower bound exceeds the upper.
        scrollOffset = Math.Clamp(scrollOffset, caretX - visibleWidth + 4, caretX);
        // Takes back empty room on the right after text was deleted: a block 180 wide in a width
        // of 200 gives an upper bound of 0, so the text returns to the left edge.
        scrollOffset = Math.Clamp(scrollOffset, 0, Math.Max(Block.Width - visibleWidth + 4, 0));
    }

    /// <summary>Returns how far a character's left edge lies from the beginning of the text.</summary>
    private float GetEdge(int index)
    {
        // Measures all edges at once after ClearLayout and keeps them until the next one. The list
        // has one entry more than there are characters, composition included, so the end of the
        // text is a valid index too.
        if (characterEdges.Count == 0)
        {
            characterEdges.Add(0);
            for (var i = 1; i <= editor.Text.Length + composition.Length; i++)
            {
                // Takes the right side of the first box around the first i characters. Where there
                // is no box, the previous edge is repeated, so that the indices still match the
                // characters.
                characterEdges.Add(Block.GetBoxes(0, i) is [var box, ..] ? box.Right : characterEdges[^1]);
            }
        }

        return characterEdges[index];
    }

    private int FindIndex(Vector2 point)
    {
        var x = FromCanvas(point).X - ContentArea.Left + scrollOffset;
        var nearestIndex = 0;
        for (var i = 1; i <= editor.Text.Length; i++)
        {
            // Picks the nearest edge, and the earlier one of two equally near. With edges at 0, 10
            // and 20, both 14 and 15 give index 1. Points beyond either end give the first or last
            // index.
            if (Math.Abs(GetEdge(i) - x) < Math.Abs(GetEdge(nearestIndex) - x))
            {
                nearestIndex = i;
            }
        }

        return nearestIndex;
    }

    private void ClearLayout()
    {
        block = null;
        characterEdges.Clear();
        blinkTime = 0;
        // An offset left over from a finished composition would make the caret ask GetEdge for an
        // index past the end of the list.
        compositionCursor = composition.Length == 0 ? 0 : compositionCursor;
    }
}
