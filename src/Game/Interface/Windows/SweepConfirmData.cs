namespace UI;

/// <summary>What is to be done many times at once, and with what.</summary>
/// <param name="Title">The title.</param>
/// <param name="Description">What it is.</param>
/// <param name="SweepButtonName">The button that begins it.</param>
/// <param name="ResourceItem">What each time takes one of, and how much of that the player has.</param>
/// <param name="SweepAdQuantity">How often an ad can pay instead.</param>
/// <param name="OnSweep">Called with the chosen number once it has closed; some of that may be ads.</param>
public sealed record SweepConfirmData(string Title, string Description, string SweepButtonName, ResourceItem ResourceItem,
    int SweepAdQuantity, Action<int> OnSweep);
