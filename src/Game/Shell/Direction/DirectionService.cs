using Direction.Message;
using Engine;
using PubSub;
using UI;

namespace Direction;

/// <summary>Takes the player to the place of a feature.</summary>
public sealed class DirectionService
{
    /// <param name="directionType">Where to go.</param>
    /// <param name="targetId">What to show there; -1 for nothing.</param>
    public void GotoFeature(DirectionType directionType, int targetId)
    {
        if (directionType == DirectionType.tower)
        {
            WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_expedition));
            UIService.OpenModalAsync(ModalType.modal_mini_game).Forget();
        }
    }
}
