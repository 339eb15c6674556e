namespace UI;

/// <summary>A part of a view that looks active or not.</summary>
public interface IActivableUI
{
    void Toggle(bool value);
}
