/*
 * Shows a ring beside the dust that it would yield and asks the player to confirm. Ask passes the
 * ring and the action as Args, Build reads the ring from them, and OnClickYes sets a flag that
 * DidPopExit checks before it runs the action. The modal dismantles nothing itself; that is left
 * to the action.
 */
using Ring;

[assembly: ModalView<RingModalConfirmDismental>(ModalType.modal_ring_confirm_dismental, IsQueued = true)]

namespace Ring;

/// <summary>Asks before a ring is dismantled into dust. The action runs after the modal has closed.</summary>
public sealed class RingModalConfirmDismental : Modal
{
    /// <summary>
    /// Set only by OnClickYes, so closing the modal with Cancel leaves it false and the action is
    /// not called.
    /// </summary>
    private bool isConfirmed;

    public override IReadOnlyList<Sample> Samples =>
        [new("ring") { Prepare = static () => PlayerService.RingService.CheatForge(RarityEnum.epic, 14) }];

    /// <param name="onYes">Called if the player confirms.</param>
    public static void Ask(PlayerRing ring, Action onYes) =>
        UIService.OpenModalAsync(ModalType.modal_ring_confirm_dismental, args: [ring, onYes]).Forget();

    public override void DidPopExit()
    {
        // Waiting until this point lets the action close the modal below or open a popup without
        // this one in the way. Without an action in Args, as in a sample, confirming just closes.
        if (isConfirmed && Args is [_, Action onYes])
        {
            onYes();
        }
    }

    protected override Node Build()
    {
        // Falls back to the last owned ring, then to a blank one, if Args holds no ring.
        var ring = Args is [PlayerRing ringToDismantle, ..]
            ? ringToDismantle
            : PlayerService.RingService.GetAllRings().LastOrDefault() ?? new PlayerRing();
        var ringCard = new RingItemElement(220);
        ringCard.LoadData(ring);
        var dustCard = new ItemCard(220);
        dustCard.SetData(ResourceType.money, (int)MoneyType.ring_dust);
        // Calculated from the stars as on the dismantle button of ModalRingDetailUI, so both show
        // the same amount.
        dustCard.Amount.Set(PlayerService.RingService.Config.GetRingDismantleReturn(ring.Star));
        return new ModalPanel(Text(LocalizeConstant.WARNING))
        {
            Hue = Hues.Danger,
            Gap = 40,
            Children =
            [
                new Row { Gap = 34, Align = Anchor.Middle, Children = [ringCard, new Picture("ui/arrow") { Width = 106 }, dustCard] },
                new Label(Text(LocalizeConstant.WARNING_DISMANTLE_RING), TextStyle.Message)
                {
                    Align = TextAlign.Center,
                    Wraps = true,
                    Margin = (24, 0),
                },
                new Row
                {
                    Gap = 30,
                    Children =
                    [
                        new MainButton(ButtonStyle.Blue, Text(LocalizeConstant.CANCEL))
                        {
                            Grow = 1,
                            Clicked = () => UIService.CloseModal(this),
                        },
                        new MainButton(ButtonStyle.Red, Text(LocalizeConstant.CONFIRM))
                        {
                            Grow = 1,
                            TakesEnter = true,
                            Clicked = OnClickYes,
                        },
                    ],
                },
            ],
        };
    }

    private void OnClickYes()
    {
        // Must be set before closing, because DidPopExit reads it.
        isConfirmed = true;
        UIService.CloseModal(this);
    }
}
