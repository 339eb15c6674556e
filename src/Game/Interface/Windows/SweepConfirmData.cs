namespace UI;

/// <summary>Something that can be done many times at once, and what it costs.</summary>
/// <param name="Title">The title.</param>
/// <param name="Description">The description.</param>
/// <param name="SweepButtonName">The text of the button that starts it.</param>
/// <param name="ResourceItem">What each time costs one of, and how much of it the player has.</param>
/// <param name="SweepAdQuantity">How many times can be paid with an ad instead.</param>
/// <param name="OnSweep">Called with the chosen number after the window has closed. Some of that may be ads.</param>
public sealed record SweepConfirmData(string Title, string Description, string SweepButtonName, ResourceItem ResourceItem,
    int SweepAdQuantity, Action<int> OnSweep);
