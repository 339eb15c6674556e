namespace ScreenNavigator;

/// <summary>A widget with examples of its look for developers, like the <see cref="View.Samples"/> of views.</summary>
public interface ISampled
{
    /// <summary>Creates examples of the widget in all its forms, together no wider than the canvas.</summary>
    static abstract Node MakeSample();
}
