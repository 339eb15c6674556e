using System.Numerics;
using Engine;

namespace UI;

/// <summary>The frame of a modal: a ribbon with its title, a button to close it, and room for its content.</summary>
public class ModalPanel : Panel
{
    private readonly Label title = new(TextStyle.Title) { Align = TextAlign.Center };
    private readonly Box ribbon;

    public ModalPanel(string text = "")
        : base("modal_panel")
    {
        Width = 930;
        Padding = (40, 96, 40, 40);
        Gap = 24;
        ribbon = new Box
        {
            MinWidth = 516,
            MaxWidth = 760,
            Height = 94,
            Padding = (88, 0, 88, 16),
            Floats = true,
            Anchor = Anchor.Top,
            Offset = new Vector2(0, -38),
            Children = [title],
        };
        Title = text;
        Look = "violet";
        Add(ribbon);
    }

    /// <summary>What the ribbon says; without it there is none.</summary>
    public string Title
    {
        get => title.Text;
        set
        {
            title.Text = value;
            ribbon.Active = value.Length > 0;
        }
    }

    /// <summary>The colour of the ribbon: violet, gold or red.</summary>
    public string Look
    {
        set => ribbon.Background = "ui/ribbon_" + value;
    }

    /// <summary>Whether a cross in the corner closes the modal.</summary>
    public bool HasClose
    {
        init
        {
            if (value)
            {
                Add(new CloseModalButtonUI
                {
                    Floats = true,
                    Anchor = Anchor.TopRight,
                    Offset = new Vector2(-10, 14),
                });
            }
        }
    }
}
