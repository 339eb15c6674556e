namespace ScreenNavigator;

/// <summary>A widget with examples of its look for developers, like the <see cref="View.Samples"/> of views.</summary>
public interface ISampled
{
    /// <summary>Creates an example of each kind, together no wider than the canvas.</summary>
    static abstract Node MakeSample();
}
