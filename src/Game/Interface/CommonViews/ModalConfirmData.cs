namespace UI;

/// <summary>The arguments of <see cref="ModalPopUpConfirm"/>: a question, and the actions for the answers.</summary>
public sealed record ModalConfirmData(string Title, string Content, string TextYes, string TextNo)
{
    /// <summary>Called after the modal has closed, if the player said yes.</summary>
    public Action? OnYesClick { get; init; }

    /// <summary>Called after the modal has closed, if the player said no. See also <see cref="NeedsAnswer"/>.</summary>
    public Action? OnNoClick { get; init; }

    /// <summary>Whether closing the modal without an answer calls neither action. Otherwise that counts as a no.</summary>
    public bool NeedsAnswer { get; init; }

    /// <summary>Whether there is a button that says no.</summary>
    public bool HaveNoButton { get; init; } = true;

    /// <summary>Whether the yes button is on the left.</summary>
    public bool IsYesOnLeft { get; init; }
}
