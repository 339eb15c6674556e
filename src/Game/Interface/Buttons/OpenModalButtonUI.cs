namespace UI;

public class OpenModalButtonUI : BaseButtonUI
{
    public OpenModalButtonUI(ModalType modalType, ButtonStyle look = ButtonStyle.None, string text = "")
        : base(look, text) => Clicked = () => UIService.OpenModalAsync(modalType).Forget();
}
