namespace Tutorial;

/// <summary>What a tutorial says, and how.</summary>
public sealed record TutorialDialogData(
    string Content, Action? CloseAction, float BackgroundAlpha, BoardPosition BoardPosition);
