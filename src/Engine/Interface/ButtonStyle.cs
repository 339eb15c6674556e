namespace Engine;

/// <summary>The colour of a button's face. A button with None has only its content.</summary>
public enum ButtonStyle { None, Green, Blue, Gold, Violet, Red, Grey }
