namespace UI;

/// <summary>The frame of a modal: a ribbon with its title, a button to close it, and room for its content.</summary>
public class ModalPanel : Panel
{
    /// <summary>The distance between the content of a modal and its left and right edge.</summary>
    public const float SidePadding = 40;

    /// <summary>The distance between the content and the lower edge, where the frame is thicker.</summary>
    public const float BottomPadding = 46;

    private readonly Ribbon ribbon;

    public ModalPanel(string text = "")
        : base("modal_panel")
    {
        Width = 930;
        Padding = (SidePadding, 96, SidePadding, BottomPadding);
        Gap = 24;
        Hue = Hues.Home;
        ribbon = Add(new Ribbon(text));
    }

    /// <summary>The padding. Only the top and the bottom can be set: the sides are the same in all modals.</summary>
    public new Edges Padding
    {
        get => base.Padding;
        set => base.Padding = value with { Left = SidePadding, Right = SidePadding };
    }

    /// <summary>The text on the ribbon. Without a text there is no ribbon.</summary>
    public string Title
    {
        get => ribbon.Text;
        set => ribbon.Text = value;
    }

    /// <summary>The colour of the area that the modal belongs to. See <see cref="Hues"/>.</summary>
    public string Hue
    {
        init => PaletteSwap = Hues.GetPaletteSwap(value);
    }

    /// <summary>The key of a picture above the ribbon, for modals whose content doesn't begin with a picture.</summary>
    public string TitleIcon
    {
        init
        {
            if (value.Length > 0)
            {
                Add(new TitleMedal(value));
            }
        }
    }

    /// <summary>Whether a cross in the corner closes the modal.</summary>
    public bool HasCloseButton
    {
        init
        {
            if (value)
            {
                AddCloseButton(new CloseModalButtonUI());
            }
        }
    }

    /// <summary>Adds a cross in the corner that calls this action, for a panel that is not in a modal.</summary>
    public Action CloseAction
    {
        init => AddCloseButton(new CloseActionButtonUI(value));
    }

    private void AddCloseButton(CloseButtonUI closeButton)
    {
        closeButton.Floats = true;
        closeButton.Anchor = Anchor.TopRight;
        closeButton.Offset = new Vector2(-10, 14);
        Add(closeButton);
    }
}
