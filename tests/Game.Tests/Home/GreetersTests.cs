namespace Game.Tests.Home;

public sealed class GreetersTests
{
    [Fact]
    public void Every_greeting_has_its_turn()
    {
        using var stage = new Stage();
        Assert.Equal(Enum.GetValues<StartPopupType>(), StartPopups.All.Select(static popup => popup.Type));
    }
}
