namespace BattlePass;

/// <summary>All quests of the battle pass, side by side.</summary>
public sealed class BattlePassScrollerQuest : ScrollView
{
    private const float ScrollTime = 0.5f;

    public BattlePassScrollerQuest()
    {
        (IsHorizontal, IsVertical, HasBar) = (true, false, false);
        Height = BattlePassScrollerReward.ScrollerHeight;
        InitData();
    }

    /// <summary>Lists the quests again, those to claim first.</summary>
    public void InitData() => Content = new Row
    {
        Gap = 14,
        Padding = (0, 16, 0, 0),
        Align = Anchor.FillLeft,
        Children = [.. PlayerService.BattlePassService.GetAllPlayerQuests().Select(static quest => new BattlePassQuestElement(quest))],
    };

    /// <summary>Scrolls to the first quest.</summary>
    public void PlayAnim()
    {
        ScrollTo(new Vector2(600, 0), 0);
        ScrollTo(Vector2.Zero, ScrollTime);
    }
}
