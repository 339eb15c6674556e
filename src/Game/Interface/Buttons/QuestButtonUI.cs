namespace UI;

/// <summary>The button that claims the reward of a quest.</summary>
public class QuestButtonUI() : BaseButtonUI(ButtonStyle.Gold, Text(LocalizeConstant.CLAIM)), ISampled
{
    public static Node MakeSample()
    {
        var claimable = new QuestButtonUI { Grow = 1, Height = 92 };
        claimable.SetData(true, static () => { });
        claimable.SetNoti(true);
        var unfinished = new QuestButtonUI { Grow = 1, Height = 92 };
        unfinished.SetData(false, static () => { });
        return new Row { Gap = 16, Children = [claimable, unfinished] };
    }

    public void SetData(bool isClaimable, Action onClick)
    {
        SetInteractable(isClaimable);
        Clicked = onClick;
    }
}
