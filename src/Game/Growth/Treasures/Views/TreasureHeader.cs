namespace Treasures;

/// <summary>The picture of a treasure with texts beside it, or below it if the picture can still be large.</summary>
public sealed class TreasureHeader : Box
{
    private const float MinPictureSize = 226;
    private const float Gap = 26;
    private const float TextHeight = 210;
    private const float MinTextWidth = 300;
    private const float MinSizeRatioBelow = 0.8f;

    private readonly Picture icon = new() { Anchor = Anchor.Fill };
    private readonly Box card;
    private readonly Column texts;

    /// <param name="texts">The texts and buttons beside the picture.</param>
    public TreasureHeader(params Node[] texts)
    {
        Height = MinHeight = MinPictureSize;
        Grow = 1;
        card = new Box { Background = LoadSpriteService.LoadHolderRaritySprite(RarityEnum.epic), Children = [icon] };
        this.texts = new Column { Gap = 10, Anchor = Anchor.FillTop, Children = texts };
        Children = [card, this.texts];
    }

    /// <summary>The key of the picture.</summary>
    public string PictureKey
    {
        set => icon.Key = value;
    }

    protected override void ArrangeContent()
    {
        var sizeWithTextBeside = Math.Max(Math.Min(Extent.Y, Extent.X - Gap - MinTextWidth), MinPictureSize);
        var sizeWithTextBelow = Math.Min(Extent.Y - TextHeight, Extent.X);
        var isTextBelow = sizeWithTextBelow > sizeWithTextBeside * MinSizeRatioBelow;
        card.Size = isTextBelow ? sizeWithTextBelow : sizeWithTextBeside;
        card.Anchor = isTextBelow ? Anchor.Top : Anchor.TopLeft;
        icon.Margin = card.Size * 0.12f;
        texts.Align = isTextBelow ? Anchor.Middle : Anchor.Left;
        texts.Height = isTextBelow ? TextHeight : sizeWithTextBeside;
        texts.Margin = isTextBelow ? (0, sizeWithTextBelow, 0, 0) : (sizeWithTextBeside + Gap, 0, 0, 0);
        base.ArrangeContent();
    }
}
