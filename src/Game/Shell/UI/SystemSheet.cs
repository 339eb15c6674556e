using System.Numerics;
using Engine;

namespace UI;

/// <summary>What this machine asks the player in place of a phone: which account is theirs, or whether they buy.</summary>
/// <remarks>It lies above the whole game. Leaving it by its cross, a tap beside it or Escape answers nothing.</remarks>
public abstract class SystemSheet<T> : Box
    where T : class
{
    private const float SlideTime = 0.25f;

    private readonly TaskCompletionSource<T?> answer = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly Panel panel;

    protected SystemSheet(string icon, string title)
    {
        panel = new Panel
        {
            Width = Canvas.Width,
            Anchor = Anchor.Bottom,
            Margin = (0, 0, 0, -40),
            Padding = (44, 32, 44, 92),
            Gap = 28,
            Children =
            [
                new Row
                {
                    Gap = 24,
                    Children =
                    [
                        new Picture(icon) { Size = 80 },
                        new Label(title, TextStyle.Title with { Size = 38, Color = new(0xFFFFD35A) }) { Grow = 1 },
                        new Button(ButtonLook.Red)
                        {
                            Size = 76,
                            Padding = (14, 10, 14, 18),
                            Clicked = () => Answer(null),
                            Children = [new Picture("icon_menu/close")],
                        },
                    ],
                },
            ],
        };
        Children = [new Backdrop { Clicked = () => Answer(null) }, new WindowArea { Children = [panel] }];
        BackPressed = () => Answer(null);
    }

    /// <summary>What stands below the title.</summary>
    protected IReadOnlyList<Node> Content
    {
        init
        {
            foreach (var node in value)
            {
                panel.Add(node);
            }
        }
    }

    /// <summary>Shows the sheet, and ends with what the player answered.</summary>
    public Task<T?> Ask()
    {
        Game.Interface.Add(this);
        Game.Interface.Settle();
        panel.Position = new Vector2(0, panel.Extent.Y);
        panel.Animate().SlideTo(Vector2.Zero, SlideTime, Ease.Out);
        return answer.Task;
    }

    /// <summary>Closes the sheet with an answer.</summary>
    protected void Answer(T? chosen)
    {
        if (answer.TrySetResult(chosen))
        {
            Interactable = false;
            Animate().FadeTo(0, SlideTime / 2);
            panel.Animate().SlideTo(new Vector2(0, panel.Extent.Y), SlideTime, Ease.In).Then(Destroy);
        }
    }
}
