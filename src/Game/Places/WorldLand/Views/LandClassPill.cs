using System.Globalization;

namespace WorldLand;

/// <summary>A label with the class of a land or a hero.</summary>
public sealed class LandClassPill : Row
{
    private readonly Picture icon = new() { Size = 48 };
    private readonly Label className = new(TextStyle.Strong with { Size = 28 });

    public LandClassPill()
    {
        Height = 62;
        Background = "ui/pill";
        Padding = (12, 0, 26, 2);
        Gap = 10;
        Anchor = Anchor.Left;
        Children = [icon, className];
    }

    /// <summary>Shows a class.</summary>
    /// <param name="landClass">The class.</param>
    /// <param name="isSameClass">Whether hero and land have the same class, which is shown in green.</param>
    public void SetData(WorldLandClass landClass, bool isSameClass = false)
    {
        icon.Key = LoadSpriteService.LoadWorldLandClass(landClass);
        className.Text = Text(string.Create(CultureInfo.InvariantCulture, $"{landClass}"));
        className.Color = isSameClass ? Palette.Good : null;
    }
}
