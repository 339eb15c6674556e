namespace ScreenNavigator;

/// <summary>A view that fills the canvas. Only the uppermost screen is active.</summary>
public abstract class Screen : Window;
