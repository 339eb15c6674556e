namespace UI;

/// <summary>All stats of the hero in use.</summary>
public sealed class ModalHeroDetailStat : Grid
{
    private readonly List<HeroStatElement> statElements = [];

    public ModalHeroDetailStat()
    {
        Columns = 2;
        Gap = 10;
        Align = Anchor.Fill;
    }

    public void LoadHeroDetailTxtTest()
    {
        var count = 0;
        foreach (var stat in PlayerService.PlayerStatsService.CurrentPlayerStats.AllStats.Keys)
        {
            if (count == statElements.Count)
            {
                statElements.Add(Add(new HeroStatElement()));
            }

            statElements[count++].InitData(stat);
        }
    }
}
