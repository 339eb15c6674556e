namespace UI;

/// <summary>The button that claims the reward of a quest.</summary>
public class QuestButtonUI() : BaseButtonUI(ButtonStyle.Gold, Text(LocalizeConstant.CLAIM)), ISampled
{
    public static Node MakeSample()
    {
        var claimable = new QuestButtonUI { Grow = 1, Height = 92 };
        claimable.SetData(true, static () => { });
        claimable.SetNoti(true);
        var early = new QuestButtonUI { Grow = 1, Height = 92 };
        early.SetData(false, static () => { });
        return new Row { Gap = 16, Children = [claimable, early] };
    }

    public void SetData(bool isClaimable, Action onClick)
    {
        SetInteractable(isClaimable);
        Clicked = onClick;
    }
}
