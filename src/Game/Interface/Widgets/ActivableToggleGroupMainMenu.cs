using Direction.Message;

namespace UI;

/// <summary>The buttons of the main menu. None is active once the open sheet has closed.</summary>
public sealed class ActivableToggleGroupMainMenu : ActivableToggleGroup
{
    /// <param name="menu">The menu with the buttons. When it is removed, the group no longer receives messages.</param>
    /// <param name="togglers">The buttons.</param>
    public ActivableToggleGroupMainMenu(Behaviour menu, params IReadOnlyList<ActivableToggler> togglers)
        : base(togglers) => WorldMessenger.Sub<CloseMainMenu>(() => OnClick(null)).AddTo(menu);
}
