namespace Game.Tests.Player;

public class ResourceItemTests
{
    [Fact]
    public void Rewards_are_read_from_a_table_cell()
    {
        using var folder = new TempFolder();
        var file = Path.Combine(folder, "chests.csv");
        File.WriteAllText(file, "rewards\nmoney:0:1.5A;hero:101:1;item_random:3:2:7\n");

        var rewards = Assert.Single(new Table(file).Read(static row => row["rewards"].List(ResourceItem.Read)));
        Assert.Equal(
            [
                new ResourceItem(ResourceType.money, 0, new BigNumber(UnitType.normal, 1500)),
                new ResourceItem(ResourceType.hero, 101, 1),
                new ResourceItem(ResourceType.item_random, 3, 2, 7),
            ],
            rewards);
    }

    [Theory]
    [InlineData("money:0")]
    [InlineData("money:0:5AB")]
    [InlineData("luck:0:5")]
    public void Invalid_rewards_in_a_table_cell_throw(string cell)
    {
        using var folder = new TempFolder();
        var file = Path.Combine(folder, "chests.csv");
        File.WriteAllText(file, $"rewards\n{cell}\n");
        Assert.Throws<InvalidDataException>(() => new Table(file).Read(row => row["rewards"].List(ResourceItem.Read)));
    }
}
