namespace Treasures;

/// <summary>Describes the skill of a treasure. A click on a golden word shows the pets or skills it means.</summary>
public sealed class TreasureSkillText : Box
{
    private readonly TreasureItems items;
    private readonly ClickableText text;

    /// <param name="style">The style of the text.</param>
    public TreasureSkillText(TreasureItems items, TextStyle style)
    {
        this.items = items;
        text = Add(new ClickableText { Style = style });
    }

    public void SetData(int id) => text.InitData(items.GetSkillDescription(id), OnClickLink);

    private void OnClickLink(int id, int link) =>
        UIService.OpenModalAsync(items.LinkModal, args: items.GetLink(id, link)).Forget();
}
