namespace UI;

public class OpenModalButtonUI : BaseButtonUI
{
    public OpenModalButtonUI(ModalType modalType, ButtonStyle style = ButtonStyle.None, string text = "")
        : base(style, text) => Clicked = () => UIService.OpenModalAsync(modalType).Forget();
}
