namespace UI;

/// <summary>A question to the player, and the actions for the answers.</summary>
public sealed record ModalConfirmData(string Title, string Content, string TextYes, string TextNo)
{
    /// <summary>Called after the window has closed, if the player said yes.</summary>
    public Action? OnYesClick { get; init; }

    /// <summary>Called after the window has closed in any other way. See also <see cref="NeedsAnswer"/>.</summary>
    public Action? OnNoClick { get; init; }

    /// <summary>Whether nothing is called if it is closed without an answer. Otherwise that counts as a no.</summary>
    public bool NeedsAnswer { get; init; }

    /// <summary>Whether there is a button that says no.</summary>
    public bool HaveNoButton { get; init; } = true;

    /// <summary>Whether yes stands on the left.</summary>
    public bool ReverseButton { get; init; }
}
