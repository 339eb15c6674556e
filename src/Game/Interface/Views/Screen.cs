namespace ScreenNavigator;

/// <summary>A window that fills the canvas. Only the uppermost one is active.</summary>
public abstract class Screen : Window;
