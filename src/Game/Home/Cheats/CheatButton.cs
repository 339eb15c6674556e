namespace Cheat;

/// <summary>Opens the developers' panel. Only visible while cheats are on.</summary>
public sealed class CheatButton : Button
{
    public CheatButton()
    {
        Height = 64;
        Padding = (20, 0);
        CornerRadius = 8;
        Fill = CheatStyle.PanelColor;
        Clicked = OnClickCheat;
        Components = [new CheatObject()];
        Add(new Label("Cheats", CheatStyle.Text));
    }

    private static void OnClickCheat() => UIService.OpenModalAsync(ModalType.modal_cheat).Forget();
}
