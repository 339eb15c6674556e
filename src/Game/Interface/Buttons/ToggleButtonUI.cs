using MiniGame.Message;

namespace UI;

/// <summary>A tool of the tower: the player carries it onto a cell. It is pale while there is none.</summary>
public sealed class ToggleButtonUI : Draggable
{
    private const float Pale = 0.45f;

    public ToggleButtonUI(MoneyType tool, Node picture)
    {
        var canUse = false;
        var amount = new CurrencyMoneyIconUI(tool, displayInt: true);
        Children = [new Column { Gap = 8, Align = Anchor.Middle, Children = [picture, amount] }];
        CanLift = () => canUse;
        Carried = _ => Highlight(true);
        Dropped = _ => Highlight(false);
        amount.Initialize(hasAny =>
        {
            canUse = hasAny;
            picture.Alpha = hasAny ? 1 : Pale;
        });
    }

    /// <summary>Whether the tower shows where the tool can be used.</summary>
    public bool IsHighlighting { get; private set; }

    private void Highlight(bool value)
    {
        if (IsHighlighting != value)
        {
            IsHighlighting = value;
            WorldMessenger.Pub(new MiniGameShowHighlight(value));
        }
    }
}
