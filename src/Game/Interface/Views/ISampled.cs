namespace ScreenNavigator;

/// <summary>A widget that shows developers what it can look like, as views do by their <see cref="View.Samples"/>.</summary>
public interface ISampled
{
    /// <summary>One of each kind, as wide as the window or narrower.</summary>
    static abstract Node MakeSample();
}
