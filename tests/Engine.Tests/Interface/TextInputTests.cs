/*
 * Tests the editing, focus, length limit, hint, composition and mouse-like selection of a
 * TextInput. The field sits at the top left of a SimulatedPlayer, and a click into it has to come
 * first, because text is accepted only with the focus. Type translates a short notation into text
 * and key presses and then runs one frame. Draw renders the area of the field, so that tests can
 * compare pixels.
 */
using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class TextInputTests
{
    /// <summary>
    /// The typed text, and the content with the caret (|) afterwards. Keys are in braces. * is Shift, and + moves by
    /// words.
    /// </summary>
    [Theory]
    [InlineData("Bertle", "Bertle|")]
    [InlineData("Bertle{Left}{Left}{Backspace}x", "Berx|le")]
    [InlineData("one two three{+Left}{+Left}{Delete}", "one |wo three")]
    [InlineData("one two three{+Backspace}", "one two |")]
    [InlineData("one two{*+Left}2", "one 2|")]
    [InlineData("one{SelectAll}{Left}0", "0|one")]
    [InlineData("one{SelectAll}{Cut}{Paste}{Paste}", "oneone|")]
    [InlineData("one{Home}{*End}{Copy}{End}{Paste}", "oneone|")]
    [InlineData("đẹp 👨‍👩‍👧{Backspace}{Left}{Backspace}", "đẹ| ")]
    [InlineData("a\r\nb\tc", "abc|")]
    [InlineData("ab{Left}{Right}", "ab|")]
    public void Keys_edit_and_select_text(string typed, string expected)
    {
        var input = new TextInput { Width = 500, Anchor = Anchor.TopLeft };
        using var player = new SimulatedPlayer(input);
        player.Click(100, 40);
        Type(player, typed);
        // The marker is typed like other text, so it appears where the caret is. If something were
        // still selected, the marker would replace it and the comparison would fail.
        Type(player, "|");
        Assert.Equal(expected, input.Text);
    }

    [Fact]
    public void Limit_counts_graphemes()
    {
        var input = new TextInput { Width = 500, Anchor = Anchor.TopLeft, MaxLength = 4 };
        using var player = new SimulatedPlayer(input);
        player.Click(100, 40);
        Type(player, "👨‍👩‍👧e\u0301xyz");
        // The family emoji and the e with its combining accent are one grapheme each, although
        // they consist of several chars. With x and y the limit of 4 is reached, and z is dropped.
        Assert.Equal("👨‍👩‍👧e\u0301xy", input.Text);
        // Shift with Left twice selects "xy". Replacing it frees two places, so "12" fits and "3"
        // is dropped.
        Type(player, "{*Left}{*Left}123");
        Assert.Equal("👨‍👩‍👧e\u030112", input.Text);
    }

    [Fact]
    public void Text_is_accepted_only_while_the_field_has_the_focus()
    {
        var submitted = new List<string>();
        var input = new TextInput { Width = 500, Anchor = Anchor.TopLeft, Submitted = submitted.Add };
        using var player = new SimulatedPlayer(input);
        Type(player, "lost");
        player.Click(100, 40);
        Assert.NotNull(player.Input.TextArea);
        Type(player, "a");
        // The back key takes the focus away, so the text after it is lost. The click at y = 900
        // further down does the same by touching outside the field.
        player.Input.PressBack();
        player.WaitFrames();
        Type(player, "lost");
        player.Click(100, 40);
        player.Click(100, 900);
        Type(player, "lost");
        // The click is right of the short text, so the caret goes behind the "a" and the result is
        // "ab".
        player.Click(480, 40);
        // Enter submits the text and also ends the focus, so the "lost" that follows in the same
        // call is not accepted.
        Type(player, "b{Enter}lost");
        Assert.Equal("ab", input.Text);
        Assert.Equal(["ab"], submitted);
        Assert.Null(player.Input.TextArea);
    }

    // Some dialogs open with the focus in their field. Its hint is all that says what belongs there.
    [Theory]
    [InlineData("", true)]
    [InlineData("x", false)]
    public void Hint_is_visible_until_something_is_typed(string typed, bool expected)
    {
        var input = new TextInput { Width = 500, Anchor = Anchor.TopLeft };
        using var player = new SimulatedPlayer(input);
        player.Click(100, 40);
        Type(player, typed);
        // The hint is set only after this first picture, and no frame runs in between. A
        // difference between the pictures can therefore come only from the hint.
        var pixelsWithoutHint = Draw(player);
        input.Hint = "Name";
        Assert.Equal(expected, !Draw(player).SequenceEqual(pixelsWithoutHint));
    }

    [Fact]
    public void Composition_is_not_part_of_the_text_until_it_is_finished()
    {
        var input = new TextInput { Width = 500, Anchor = Anchor.TopLeft };
        using var player = new SimulatedPlayer(input);
        player.Click(100, 40);
        player.Input.Compose("にほ", 2);
        player.WaitFrames();
        Assert.Equal("", input.Text);
        // Finishing a composition takes two steps: the empty composition removes the provisional
        // text, and Type then enters the final one.
        player.Input.Compose("", 0);
        player.Input.Type("日本");
        player.WaitFrames();
        Assert.Equal("日本", input.Text);
    }

    [Fact]
    public void Enter_does_not_submit_a_composition_and_losing_the_focus_keeps_it()
    {
        var events = new List<string>();
        var input = new TextInput { Width = 500, Anchor = Anchor.TopLeft, Edited = events.Add, Submitted = _ => events.Add("submitted") };
        using var player = new SimulatedPlayer(input);
        player.Click(100, 40);
        Type(player, "Xin ");
        player.Input.Compose("chào", 4);
        Type(player, "{Enter}");
        // While a composition is open, Enter causes neither a submission nor an edit. The only
        // event is the one for "Xin ".
        Assert.Equal(["Xin "], events);
        player.Click(100, 900);
        Assert.Equal("Xin chào", input.Text);
        // Losing the focus turns the composition into text and reports it as one edit with the
        // complete content.
        Assert.Equal(["Xin ", "Xin chào"], events);
    }

    [Fact]
    public void Click_sets_the_caret_and_drag_selects()
    {
        var input = new TextInput { Width = 500, Anchor = Anchor.TopLeft, Text = "iiii" };
        using var player = new SimulatedPlayer(input);
        player.Click(2, 40);
        Type(player, "1");
        player.WaitSeconds(0.5);
        // 490 is far right of the narrow text, so the caret goes to its end. The earlier click at
        // 2 put it before the first letter.
        player.Click(490, 40);
        Type(player, "2");
        Assert.Equal("1iiii2", input.Text);
        player.WaitSeconds(0.5);
        // Dragging from behind the text to its start selects everything, so the "x" typed next
        // replaces it all.
        player.Drag(new Vector2(490, 40), new Vector2(2, 40));
        player.Up(2, 40);
        Type(player, "x");
        Assert.Equal("x", input.Text);
    }

    private static byte[] Draw(SimulatedPlayer player)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(500, 84));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        var painter = new Painter(player.Game.Pictures);
        painter.Begin(canvas, null, 1);
        player.Game.Interface.Draw(painter);
        painter.End();
        return bitmap.Bytes;
    }

    /// <summary>
    /// Sends text outside braces in runs and each name in braces as one key. For "one{*End}x" it
    /// types "one", presses End with Shift and types "x". Braces themselves cannot be typed, and an
    /// unknown key name throws. Only one frame runs at the end, after all the input has been sent.
    /// An empty string just waits for that frame.
    /// </summary>
    private static void Type(SimulatedPlayer player, string typed)
    {
        for (var i = 0; i < typed.Length; i++)
        {
            if (typed[i] != '{')
            {
                var end = typed.IndexOf('{', i) is >= 0 and var next ? next : typed.Length;
                player.Input.Type(typed[i..end]);
                // The loop adds 1, so i must stop on the last char of the run for the next round
                // to begin at the brace.
                i = end - 1;
                continue;
            }

            var name = typed[(i + 1)..typed.IndexOf('}', i)];
            // Moves i to the closing brace. With "one{*End}x", i is 3 and the name has 4 chars, so
            // i becomes 8 and the loop goes on at 9.
            i += name.Length + 1;
            player.Input.Press(Enum.Parse<Key>(name.TrimStart('*', '+')),
                (name.Contains('*') ? KeyModifiers.Shift : 0) | (name.Contains('+') ? KeyModifiers.Word : 0));
        }

        player.WaitFrames();
    }
}
