namespace Engine;

/// <summary>The colour of a button's face. With None there is no face, only the content.</summary>
public enum ButtonStyle { None, Green, Blue, Gold, Violet, Red, Grey }
