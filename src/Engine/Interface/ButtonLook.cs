namespace Engine;

/// <summary>The colours of a button; without one it shows nothing but what it holds.</summary>
public enum ButtonLook { None, Green, Blue, Gold, Violet, Red, Grey }
