namespace UI;

/// <summary>Something that looks active or not.</summary>
public interface IActivableUI
{
    void Toggle(bool value);
}
