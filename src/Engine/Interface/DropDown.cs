namespace Engine;

/// <summary>
/// A drop-down list. A click opens it. While it has the focus, arrow keys and typed letters change the choice too.
/// </summary>
public class DropDown : Node
{
    // After so many seconds without a letter, the next one begins a new search.
    private const float SearchTimeout = 1;

    private readonly Label chosenLabel = new() { Grow = 1 };
    private DropDownList? list;
    private int index;
    private string typedLetters = "";
    private double lastLetterTime;

    public DropDown(params IReadOnlyList<string> options)
    {
        Options = options;
        Background = "ui/well";
        Padding = (22, 10, 12, 10);
        Height = 84;
        MinWidth = 120;
        Touchable = true;
        chosenLabel.Text = Text;
    }

    public IReadOnlyList<string> Options { get; }

    /// <summary>The index of the chosen option. Setting it does not call <see cref="Chosen"/>.</summary>
    public int Index
    {
        get => index;
        set
        {
            index = Options.Count == 0 ? 0 : Math.Clamp(value, 0, Options.Count - 1);
            chosenLabel.Text = Text;
            list?.Refresh();
        }
    }

    /// <summary>The text of the chosen option.</summary>
    public string Text => index < Options.Count ? Options[index] : "";

    public TextStyle Style
    {
        get => chosenLabel.Style;
        set => chosenLabel.Style = value;
    }

    /// <summary>Called with the new index when the player has chosen another option.</summary>
    public Action<int>? Chosen { get; set; }

    protected internal override bool TakesFocus => true;

    protected override float MinTouchSize => 88;

    protected override Node Build() => new Row
    {
        Anchor = Anchor.Fill,
        Children = [chosenLabel, new Picture("ui/open") { Size = Math.Min(Style.Size * 1.2f, 40) }],
    };

    protected override void Destroyed() => Close();

    protected override void Disabled() => Close();

    protected internal override void TouchUp(Touch touch)
    {
        if (Options.Count > 0 && list is null && Contains(touch.Position, 24))
        {
            list = Game.Interface.Add(new DropDownList(this));
            Game.Interface.Clicked?.Invoke(this);
        }
    }

    protected internal override void FocusChanged(bool hasFocus)
    {
        typedLetters = "";
        chosenLabel.Color = hasFocus ? Palette.Gold : null;

        // The system sends letters only while a text area is set.
        Game.Input.TextArea = hasFocus ? AreaOnCanvas : null;
    }

    protected internal override void Typed(in InputEvent typed)
    {
        var newIndex = typed switch
        {
            { Kind: InputKind.Text } => FindOption(typed.Text),
            { Key: Key.Up } => index - 1,
            { Key: Key.Down } => index + 1,
            { Key: Key.Home } => 0,
            { Key: Key.End } => Options.Count - 1,
            _ => index,
        };
        Choose(Math.Clamp(newIndex, 0, Math.Max(Options.Count - 1, 0)));
    }

    internal void Choose(int option)
    {
        if (option != index)
        {
            Index = option;
            Chosen?.Invoke(index);
        }
    }

    internal void Close()
    {
        var openList = list;
        list = null;
        openList?.Destroy();
    }

    // Returns the option that begins with the letters which were typed in quick succession, or the present one.
    private int FindOption(string typed)
    {
        typedLetters = Clock.RealTime - lastLetterTime < SearchTimeout ? typedLetters + typed : typed;
        lastLetterTime = Clock.RealTime;
        for (var i = 0; i < Options.Count; i++)
        {
            if (Options[i].StartsWith(typedLetters, StringComparison.OrdinalIgnoreCase))
            {
                return i;
            }
        }

        return index;
    }
}
