using EventAngryGiant;

namespace Game.Tests.Common;

/// <summary>A digit too many or too few in a table stands out among its neighbours.</summary>
public class TableStepsTests
{
    private static readonly Content Content = new(ContentFolder.Find());

    [Theory]
    [InlineData("mine_levels", "exp")]
    [InlineData("zodiac_levels", "exp")]
    [InlineData("relic_finds", "cost")]
    [InlineData("ring_stars", "cost")]
    [InlineData("lands", "cost")]
    [InlineData("hero_ascensions", "stones")]
    [InlineData("dungeon_gold", "rewards")]
    [InlineData("dungeon_gem", "rewards")]
    [InlineData("dungeon_relic", "rewards")]
    [InlineData("dungeon_trait", "rewards")]
    public void No_step_is_smaller_than_the_one_before(string table, string column)
    {
        var steps = Content.Table(table).Read(row =>
        {
            foreach (var other in row.Columns)
            {
                // A table wants to be read as a whole.
                _ = row[other];
            }

            return (column == "rewards" ? row[column].List(ResourceItem.Read)[0].ResourceBigNumber : row[column].Value(BigNumber.Parse))
                .GetValueInDouble();
        });
        Assert.Equal(steps.Order(), steps);
    }

    [Fact]
    public void No_place_of_the_league_brings_more_than_the_one_before()
    {
        var league = EventAngryGiantConfigData.Load(Content);
        Assert.All(Enum.GetValues<EventAngryGiantRankType>(), rank =>
        {
            var gifts = Enumerable.Range(1, 10).Select(place => league.GetRankPositionData(rank, place).Rewards
                .Sum(static gift => gift.ResourceBigNumber.GetValueInDouble())).ToArray();
            Assert.Equal(gifts.OrderDescending(), gifts);
        });
    }
}
