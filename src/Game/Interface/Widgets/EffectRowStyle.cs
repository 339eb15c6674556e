namespace UI;

/// <summary>The look of an <see cref="EffectRow"/>.</summary>
public enum EffectRowStyle
{
    /// <summary>A bright row with a dark frame around the icon, for lists on a panel.</summary>
    Bright,

    /// <summary>A dark row with less height, for a single effect among other widgets.</summary>
    Dark,

    /// <summary>A dark row with the numbers below the name, where there is little width.</summary>
    Narrow,
}
