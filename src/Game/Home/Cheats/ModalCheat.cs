/*
 * Registers the panel as the view of modal_cheat, which CheatButton opens. Build puts a head above
 * a scroll view and makes a new CheatRow from each definition in CheatRows.All, so a feature's row
 * appears without a change here. Initialize wires the close button that Build places in the head.
 */
using SkiaSharp;

[assembly: ModalView<Cheat.ModalCheat>(ModalType.modal_cheat)]

namespace Cheat;

/// <summary>The developers' panel, with the rows that the features add.</summary>
public sealed class ModalCheat : Modal
{
    private const float PanelWidth = 1044;
    private const float HeadHeight = 84;

    private readonly Button closeBtn = new()
    {
        Width = 76,
        Height = 56,
        CornerRadius = 6,
        Padding = 8,
        Fill = CheatStyle.Red,
        Children = [new Picture("icon_menu/close")],
    };

    /// <summary>
    /// Set here because a field initializer can't refer to the instance method OnClickClose.
    /// </summary>
    public override void Initialize(object[] args) => closeBtn.Clicked = OnClickClose;

    protected override Node Build() => new Column
    {
        Width = PanelWidth,
        MaxHeight = Canvas.Height - 60,
        Fill = CheatStyle.PanelColor,
        CornerRadius = 12,
        Padding = (0, 0, 0, 12),
        Touchable = true,
        Children =
        [
            new Row
            {
                Height = HeadHeight,
                Padding = (20, 0, 12, 0),
                Gap = 20,
                Children =
                [
                    new Label("Cheats", TextStyle.Row with { Size = 34 }),
                    new Label($"Ver {Game.Options.Version}  {PlayerService.PlayerAuthService.GetPlayerId()}", CheatStyle.Text)
                    {
                        Grow = 1,
                        Color = new SKColor(0xFFA9A7B5),
                    },
                    closeBtn,
                ],
            },
            new ScrollView { Content = new Column { Children = [.. CheatRows.All.Select(MakeRow)] } },
        ],
    };

    /// <summary>
    /// Rows at even indexes, from 0 at the top, get the stripe; at odd ones the default colour is
    /// transparent, so the panel's fill shows through.
    /// </summary>
    private static CheatRow MakeRow(CheatRowDefinition definition, int index) =>
        new(definition) { Fill = index % 2 == 0 ? CheatStyle.StripeColor : default };

    private void OnClickClose() => UIService.CloseModal(this);
}
