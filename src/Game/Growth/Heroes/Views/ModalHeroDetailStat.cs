namespace UI;

/// <summary>All stats of the hero in use.</summary>
public sealed class ModalHeroDetailStat : Grid
{
    private const float MaxRowHeight = 176;

    private readonly List<HeroStatElement> statElements = [];

    public ModalHeroDetailStat()
    {
        Columns = 2;
        Gap = 10;
        Align = Anchor.Fill;
    }

    /// <summary>Updates the list of stats.</summary>
    public void LoadHeroDetailTxtTest()
    {
        var statCount = 0;
        foreach (var stat in PlayerService.PlayerStatsService.CurrentPlayerStats.AllStats.Keys)
        {
            if (statCount == statElements.Count)
            {
                statElements.Add(Add(new HeroStatElement()));
            }

            statElements[statCount++].InitData(stat);
        }

        var rowCount = (statCount + Columns - 1) / Columns;
        Height = MinHeight = GetHeight(rowCount, HeroStatElement.BaseHeight);
        MaxHeight = GetHeight(rowCount, MaxRowHeight);
    }

    // Rows grow with the height of the sheet.
    protected override void ArrangeContent()
    {
        foreach (var element in statElements)
        {
            element.Height = HeroStatElement.BaseHeight * Extent.Y / Height;
        }

        base.ArrangeContent();
    }

    private float GetHeight(int rowCount, float rowHeight) => (rowCount * (rowHeight + Gap)) - Gap;
}
