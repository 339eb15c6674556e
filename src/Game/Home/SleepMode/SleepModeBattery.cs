/*
 * Shows the charge as a bar inside a battery icon with a percentage beside it. The constructor
 * only builds the nodes; SetData reads the level and sets width, color and text, so it must be
 * called repeatedly, as ActivitySleepMode does in its refresh loop.
 */
using System.Globalization;
using SkiaSharp;

namespace SleepMode;

/// <summary>The charge of the battery. On a computer without a battery it is hidden.</summary>
public sealed class SleepModeBattery : Row
{
    private const float LowLevel = 0.2f;
    private const float MaxFillWidth = 40;

    private static readonly SKColor BatteryNormalColor = new(145, 234, 91);
    private static readonly SKColor LowBatteryColor = new(229, 90, 48);

    private readonly Node rectFill = new() { Height = 19, CornerRadius = 4, Anchor = Anchor.TopLeft, Margin = (15, 29, 0, 0) };
    private readonly Label batteryValue = new(TextStyle.Row with { Size = 40 });

    public SleepModeBattery()
    {
        Gap = 14;
        Children = [new Picture("icon_menu/battery") { Size = 76, Children = [rectFill] }, batteryValue];
    }

    /// <summary>Shows the current charge.</summary>
    public void SetData()
    {
        var charge = Game.Device.BatteryLevel;
        Visible = charge is not null;
        if (charge is { } level)
        {
            // A level of exactly 0.2 already counts as low: it gives the low color, a bar 8 wide
            // and the text 20%.
            var color = level <= LowLevel ? LowBatteryColor : BatteryNormalColor;
            rectFill.Width = MaxFillWidth * level;
            rectFill.Fill = color;
            batteryValue.Color = color;
            batteryValue.Text = string.Create(CultureInfo.InvariantCulture, $"{level * 100:0}%");
        }
    }
}
