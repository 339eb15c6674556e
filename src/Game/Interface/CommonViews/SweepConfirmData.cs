namespace UI;

/// <summary>The arguments of <see cref="ModalSweepConfirm"/>: an action that can be done many times at once.</summary>
/// <param name="Title">The title.</param>
/// <param name="Description">The description.</param>
/// <param name="SweepButtonName">The text of the button that starts it.</param>
/// <param name="ResourceItem">The currency that is spent, one for each time, and how much of it the player has.</param>
/// <param name="SweepAdQuantity">How many more times are possible without the currency.</param>
/// <param name="OnSweep">Called with the chosen number, if it is not 0, after the modal has closed.</param>
public sealed record SweepConfirmData(string Title, string Description, string SweepButtonName, ResourceItem ResourceItem,
    int SweepAdQuantity, Action<int> OnSweep);
