namespace UI;

/// <summary>The button that claims the reward of a quest.</summary>
public class QuestButtonUI() : BaseButtonUI(ButtonLook.Gold, LocalizeService.GetLocalizedString(LocalizeConstant.CLAIM))
{
    public void SetData(bool isClaimable, Action onClick)
    {
        SetInteractable(isClaimable);
        Clicked = onClick;
    }
}
