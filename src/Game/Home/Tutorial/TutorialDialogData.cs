namespace Tutorial;

/// <summary>The text of a tutorial dialog, and how it is shown.</summary>
public sealed record TutorialDialogData(
    string Content, Action? CloseAction, float BackgroundAlpha, BoardPosition BoardPosition);
