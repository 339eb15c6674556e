namespace UI;

public class OpenModalButtonUI : BaseButtonUI
{
    public OpenModalButtonUI(ModalType modalType, ButtonLook look = ButtonLook.None, string text = "")
        : base(look, text) => Clicked = () => UIService.OpenModalAsync(modalType).Forget();
}
