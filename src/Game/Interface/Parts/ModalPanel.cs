namespace UI;

/// <summary>The frame of a modal: a ribbon with its title, a button to close it, and room for its content.</summary>
public class ModalPanel : Panel
{
    /// <summary>How far the content of any window stays away from its sides.</summary>
    public const float Side = 40;

    /// <summary>How far what ends it stays away from its lower rim, which is thicker.</summary>
    public const float Foot = 46;

    private readonly Ribbon ribbon;

    public ModalPanel(string text = "")
        : base("modal_panel")
    {
        Width = 930;
        Padding = (Side, 96, Side, Foot);
        Gap = 24;
        Hue = Hues.Home;
        ribbon = Add(new Ribbon(text));
    }

    /// <summary>Windows differ above and below their content only: its sides are the same in all of them.</summary>
    public new Edges Padding
    {
        get => base.Padding;
        set => base.Padding = value with { Left = Side, Right = Side };
    }

    /// <summary>What the ribbon says; without it there is none.</summary>
    public string Title
    {
        get => ribbon.Text;
        set => ribbon.Text = value;
    }

    /// <summary>The colour of the place that it belongs to.</summary>
    public string Hue
    {
        init => Dye = Hues.Swap(value);
    }

    /// <summary>The key of a picture that tells what it is about, above the ribbon: for one that begins with none.</summary>
    public string Sign
    {
        init
        {
            if (value.Length > 0)
            {
                Add(new Crest(value));
            }
        }
    }

    /// <summary>Whether a cross in the corner closes the modal.</summary>
    public bool HasClose
    {
        init
        {
            if (value)
            {
                AddCross(new CloseModalButtonUI());
            }
        }
    }

    /// <summary>What a cross in the corner does, where it closes anything but a modal.</summary>
    public Action Closing
    {
        init => AddCross(new CloseActionButtonUI(value));
    }

    private void AddCross(CloseButtonUI cross)
    {
        cross.Floats = true;
        cross.Anchor = Anchor.TopRight;
        cross.Offset = new Vector2(-10, 14);
        Add(cross);
    }
}
