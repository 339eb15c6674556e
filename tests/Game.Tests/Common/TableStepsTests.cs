using EventAngryGiant;

namespace Game.Tests.Common;

/// <summary>Finds values with a digit too many or too few: they differ too much from their neighbours.</summary>
public class TableStepsTests
{
    private static readonly Content Content = new(ContentFolder.Find());

    [Theory]
    [InlineData("mine_levels", "exp")]
    [InlineData("mine_levels", "crystal")]
    [InlineData("zodiac_levels", "exp")]
    [InlineData("relic_finds", "cost")]
    [InlineData("ring_stars", "cost")]
    [InlineData("lands", "cost")]
    [InlineData("hero_ascensions", "stones")]
    [InlineData("dungeon_gold", "rewards")]
    [InlineData("dungeon_gem", "rewards")]
    [InlineData("dungeon_relic", "rewards")]
    [InlineData("dungeon_trait", "rewards")]
    [InlineData("dungeon_ring", "attack")]
    [InlineData("dungeon_ring", "health")]
    [InlineData("vip_levels", "ads")]
    public void No_step_is_smaller_than_the_one_before(string table, string column)
    {
        var steps = Read(table, row =>
            (column == "rewards" ? row[column].List(ResourceItem.Read)[0].ResourceBigNumber : row[column].Value(BigNumber.Parse))
                .GetValueInDouble());
        Assert.Equal(steps.Order(), steps);
    }

    [Theory]
    [InlineData("battle_pass_rewards", "free")]
    [InlineData("battle_pass_rewards", "premium")]
    [InlineData("daily_quests", "rewards")]
    [InlineData("diary_quests", "rewards")]
    [InlineData("diary_gifts", "rewards")]
    [InlineData("event_fruits", "rewards")]
    [InlineData("event_login", "reward")]
    [InlineData("land_quests", "reward")]
    [InlineData("league_levels", "rewards")]
    [InlineData("league_places", "rewards")]
    [InlineData("mail_quests", "rewards")]
    [InlineData("roulette", "rewards")]
    [InlineData("shop_bundles", "rewards")]
    [InlineData("world_levels", "reward")]
    public void Of_one_kind_of_thing_no_gift_is_ten_times_as_large_or_small_as_most(string table, string column) => Assert.All(
        Read(table, row => row[column].List(ResourceItem.Read)).SelectMany(static gifts => gifts)
            .GroupBy(static gift => (gift.ResourceType, gift.ResourceId), static gift => gift.ResourceBigNumber.GetValueInDouble()),
        static kind =>
        {
            var usual = kind.Order().ElementAt(kind.Count() / 2);
            Assert.All(kind, gift => Assert.InRange(gift, usual / 9, usual * 9));
        });

    [Fact]
    public void No_place_of_the_league_brings_more_and_no_level_is_easier_than_the_one_before()
    {
        var league = EventAngryGiantConfigData.Load(Content);
        Assert.All(Enum.GetValues<EventAngryGiantRankType>(), rank =>
        {
            var gifts = Enumerable.Range(1, 10).Select(place => league.GetRankPositionData(rank, place).Rewards
                .Sum(static gift => gift.ResourceBigNumber.GetValueInDouble())).ToArray();
            Assert.Equal(gifts.OrderDescending(), gifts);

            var giants = Enumerable.Range(0, 61).Select(level => league.GetBattleLevelData(rank, level))
                .Select(static giant => (giant.HealthStat.GetValueInDouble(), giant.AttackStat.GetValueInDouble())).ToArray();
            Assert.Equal(giants.OrderBy(static giant => giant.Item1), giants);
            Assert.Equal(giants.OrderBy(static giant => giant.Item2), giants);
        });
    }

    /// <summary>
    /// Reads one value of each row. The other columns are read too, as a table reports those that are not.
    /// </summary>
    private static IReadOnlyList<T> Read<T>(string table, Func<TableRow, T> read) => Content.Table(table).Read(row =>
    {
        foreach (var column in row.Columns)
        {
            _ = row[column];
        }

        return read(row);
    });
}
