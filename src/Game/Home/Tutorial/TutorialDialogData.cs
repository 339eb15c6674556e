namespace Tutorial;

/// <summary>The arguments of <see cref="ActivityTutorialDialog"/>.</summary>
public sealed record TutorialDialogData(
    string Content, Action? CloseAction, float BackgroundAlpha, BoardPosition BoardPosition);
