namespace UI;

/// <summary>A question to the player, and who hears the answer.</summary>
public sealed record ModalConfirmData(string Title, string Content, string TextYes, string TextNo)
{
    /// <summary>Called once it has closed, if the player said yes.</summary>
    public Action? OnYesClick { get; init; }

    /// <summary>Called once it has closed in any other way.</summary>
    public Action? OnNoClick { get; init; }

    /// <summary>Whether who closes it without an answer has said nothing at all.</summary>
    public bool NeedsAnswer { get; init; }

    /// <summary>Whether there is a button that says no.</summary>
    public bool HaveNoButton { get; init; } = true;

    /// <summary>Whether yes stands on the left.</summary>
    public bool ReverseButton { get; init; }
}
