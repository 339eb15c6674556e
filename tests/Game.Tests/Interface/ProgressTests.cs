namespace Game.Tests.Interface;

public sealed class ProgressTests : IDisposable
{
    private readonly TestHost host = new();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(3, 4, false, 0.75f, "3/4")]
    [InlineData(9, 4, false, 1, "9/4")]
    [InlineData(0, 0, false, 1, "0/0")]
    public void Level_bar_is_full_once_the_required_number_is_reached(int current, int max, bool isMaxLevel, float value, string text)
    {
        var bar = new ProcessLevelItemUI();
        bar.SetData(current, max, isMaxLevel);

        Assert.Equal((value, text), (bar.Value, bar.Process.Text.ToString()));
    }
}
