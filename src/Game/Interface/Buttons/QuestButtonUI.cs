namespace UI;

/// <summary>The button that claims the reward of a quest.</summary>
public class QuestButtonUI() : BaseButtonUI(ButtonStyle.Gold, Text(LocalizeConstant.CLAIM)), ISampled
{
    public static Node MakeSample()
    {
        var claimableButton = new QuestButtonUI { Grow = 1, Height = 92 };
        claimableButton.SetData(true, static () => { });
        claimableButton.SetNoti(true);
        var unfinishedButton = new QuestButtonUI { Grow = 1, Height = 92 };
        unfinishedButton.SetData(false, static () => { });
        return new Row { Gap = 16, Children = [claimableButton, unfinishedButton] };
    }

    public void SetData(bool isClaimable, Action onClick)
    {
        SetInteractable(isClaimable);
        Clicked = onClick;
    }
}
