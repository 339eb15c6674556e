using SkiaSharp;

namespace UI;

/// <summary>A button that can only be clicked while it is active.</summary>
public sealed record ActivableButtonUI(Button Button) : IActivableUI
{
    public void Toggle(bool value) => Button.Interactable = value;
}

/// <summary>A picture with another colour while it is active.</summary>
public sealed record ActivableColorUI(Picture Image, SKColor ActiveColor, SKColor InactiveColor) : IActivableUI
{
    public void Toggle(bool value) => Image.Tint = new Tint(value ? ActiveColor : InactiveColor);
}

/// <summary>A text with another colour while it is active.</summary>
public sealed record ActivableTextUI(Label Text, SKColor ActiveColor, SKColor InactiveColor) : IActivableUI
{
    public void Toggle(bool value) => Text.Color = value ? ActiveColor : InactiveColor;
}

/// <summary>A node with another background while it is active.</summary>
public sealed record ActivableSpriteUI(Node Image, string ActiveSprite, string InactiveSprite) : IActivableUI
{
    public void Toggle(bool value) => Image.Background = value ? ActiveSprite : InactiveSprite;
}

/// <summary>A node that is only shown while active.</summary>
public sealed record ActivableObjectReverseUI(Node Object) : IActivableUI
{
    public void Toggle(bool value) => Object.Active = value;
}

/// <summary>A node that is only shown while not active.</summary>
public sealed record ActivableObjectUI(Node Object) : IActivableUI
{
    public void Toggle(bool value) => Object.Active = !value;
}
