using EventAngryGiant;

namespace Game.Tests.Common;

/// <summary>Finds values in tables with a digit too many or too few, as they differ too much from those of other rows.</summary>
public class TableValuesTests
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
    public void Values_never_decrease_from_row_to_row(string table, string column)
    {
        var values = Read(table, row =>
            (column == "rewards" ? row[column].List(ResourceItem.Read)[0].ResourceBigNumber : row[column].Value(BigNumber.Parse))
                .GetValueInDouble());
        Assert.Equal(values.Order(), values);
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
    public void No_reward_is_ten_times_larger_or_smaller_than_the_median_of_its_kind(string table, string column) => Assert.All(
        Read(table, row => row[column].List(ResourceItem.Read)).SelectMany(static rewards => rewards)
            .GroupBy(
                static reward => (reward.ResourceType, reward.ResourceId),
                static reward => reward.ResourceBigNumber.GetValueInDouble()),
        static amounts =>
        {
            var median = amounts.Order().ElementAt(amounts.Count() / 2);
            Assert.All(amounts, amount => Assert.InRange(amount, median / 9, median * 9));
        });

    [Fact]
    public void Angry_giant_rewards_fall_with_the_position_and_its_stats_rise_with_the_level()
    {
        var angryGiant = EventAngryGiantConfigData.Load(Content);
        Assert.All(Enum.GetValues<EventAngryGiantRankType>(), rank =>
        {
            var rewards = Enumerable.Range(1, 10).Select(position => angryGiant.GetRankPositionData(rank, position).Rewards
                .Sum(static reward => reward.ResourceBigNumber.GetValueInDouble())).ToArray();
            Assert.Equal(rewards.OrderDescending(), rewards);

            var stats = Enumerable.Range(0, 61).Select(level => angryGiant.GetBattleLevelData(rank, level))
                .Select(static level => (level.HealthStat.GetValueInDouble(), level.AttackStat.GetValueInDouble())).ToArray();
            Assert.Equal(stats.OrderBy(static level => level.Item1), stats);
            Assert.Equal(stats.OrderBy(static level => level.Item2), stats);
        });
    }

    /// <summary>
    /// Reads one value of each row. The other columns are read too, as a table reports those that are not.
    /// </summary>
    private static IReadOnlyList<T> Read<T>(string table, Func<TableRow, T> read) => Content.ReadTable(table).Read(row =>
    {
        foreach (var column in row.Columns)
        {
            _ = row[column];
        }

        return read(row);
    });
}
