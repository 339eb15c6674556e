namespace Game.Tests.Home;

public sealed class StartPopupOrderTests
{
    [Fact]
    public void Every_start_popup_type_has_one_popup_in_order()
    {
        using var host = new TestHost();
        Assert.Equal(Enum.GetValues<StartPopupType>(), StartPopups.All.Select(static popup => popup.Type));
    }
}
