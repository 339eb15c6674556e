using Cheat;

namespace Game.Tests.Cheat;

public sealed class CheatTests : IDisposable
{
    private readonly Stage stage = new();

    public CheatTests()
    {
        stage.Begin("en");
        stage.Finish(UIService.OpenModalAsync(ModalType.modal_cheat));
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_keyboard_is_enough()
    {
        Press(Key.Tab);
        Type("gem");
        Press(Key.Tab);
        Type("A");
        Press(Key.Tab);
        Type("5");
        Press(Key.Enter);
        Assert.Equal(5000, PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger());
        Type("x");
        Press(Key.Enter);
        Assert.Contains(stage.Texts(), static label => label.Text == "Value wrong format int");
    }

    [Theory]
    [InlineData(10111)]
    [InlineData(10000)]
    [InlineData(9999)]
    [InlineData(-20101)]
    public void There_is_no_way_to_a_stage_that_does_not_exist(int id)
    {
        Assert.Throws<CheatException>(() => PlayerService.CampaignService.CheatState(id));
        Assert.Equal(10101, PlayerService.CampaignService.GetCurrentStage());
    }

    [Fact]
    public void Its_button_is_there_only_while_the_tools_are_on()
    {
        stage.Game.Interface.Add(new CheatButton());
        Assert.DoesNotContain(stage.Nodes(), static node => node is CheatButton);
        PlayerService.ChangeCheatStatus();
        Assert.Contains(stage.Nodes(), static node => node is CheatButton);
        PlayerService.ChangeCheatStatus();
        Assert.DoesNotContain(stage.Nodes(), static node => node is CheatButton);
    }

    private void Press(Key key)
    {
        stage.Game.Input.Press(key);
        stage.Frames(1);
    }

    private void Type(string text)
    {
        stage.Game.Input.Type(text);
        stage.Frames(1);
    }
}
