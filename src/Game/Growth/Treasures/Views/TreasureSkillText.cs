namespace Treasures;

/// <summary>What a treasure does while it is worn. Its golden words show the cards that they mean.</summary>
public sealed class TreasureSkillText : Box
{
    private readonly TreasureItems items;
    private readonly ClickableText text;

    /// <param name="items">The family.</param>
    /// <param name="style">How it is written.</param>
    public TreasureSkillText(TreasureItems items, TextStyle style)
    {
        this.items = items;
        text = Add(new ClickableText { Style = style });
    }

    public void SetData(int id) => text.InitData(items.GetSkillDescription(id), OnClickPhrase);

    private void OnClickPhrase(int id, int link) =>
        UIService.OpenModalAsync(items.PhraseView, args: items.GetPhrase(id, link)).Forget();
}
