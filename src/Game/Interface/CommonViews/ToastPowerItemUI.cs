namespace UI;

/// <summary>The hero's power, and how much it has just gained or lost.</summary>
public sealed class ToastPowerItemUI : Row
{
    private static readonly TextStyle PowerStyle = TextStyle.Title with { Color = Palette.Gold };
    private static readonly TextStyle GainStyle = TextStyle.Row with
    {
        Size = 36,
        Color = Palette.Good,
        Outline = 0.11f,
    };

    private static readonly TextStyle LossStyle = GainStyle with { Color = Palette.Warning };

    private readonly NumberLabel power = new(PowerStyle);
    private readonly NumberLabel delta = new(GainStyle);
    private readonly Picture arrow = new() { Size = 46 };

    public ToastPowerItemUI()
    {
        Height = 94;
        Width = 500;
        Padding = (24, 0, 26, 0);
        Gap = 14;
        Fill = Palette.Ink.WithAlpha(0xF0);
        CornerRadius = 47;
        Children = [new Picture("icon_menu/power") { Size = 72 }, power, new Spacer(), delta, arrow];
    }

    public void UpdatePower(in BigNumber currentPower, in BigNumber deltaPower, bool isUp)
    {
        power.Set(currentPower);
        Span<char> text = stackalloc char[17];
        text[0] = isUp ? '+' : '-';
        deltaPower.TryFormat(text[1..], out var length);
        delta.Style = isUp ? GainStyle : LossStyle;
        delta.Set(text[..(length + 1)]);
        arrow.Key = isUp ? "icon_menu/arrow_up" : "icon_menu/arrow_down";
    }
}
