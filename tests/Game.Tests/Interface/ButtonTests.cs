using Ads;

namespace Game.Tests.Interface;

public sealed class ButtonTests : IDisposable
{
    private static readonly Vector2 InsideButton = new(100, 50);
    private static readonly Vector2 OutsideButton = new(700, 900);

    private readonly TestHost host = new();
    private int clicks;

    public void Dispose() => host.Dispose();

    [Fact]
    public void Setting_a_price_neither_disables_nor_enables_the_button()
    {
        var button = AddButton(new SpentButtonUI(MoneyType.gold));
        button.SetData(new BigNumber(UnitType.B, 1.5), canInteractable: false);
        host.Click(InsideButton);
        Assert.Equal(1, clicks);
        Assert.Equal("1.5B", button.Find<NumberLabel>()!.Text.ToString());

        button.SetInteractable(false);
        button.SetData(7, canInteractable: true);
        host.Click(InsideButton);
        Assert.Equal(1, clicks);
    }

    [Theory]
    [InlineData(0.1, 1, 1)]
    [InlineData(0.52, 1, 2)]
    [InlineData(1.01, 1, 12)]
    [InlineData(1.01, 2, 32)]
    public void Held_button_clicks_repeatedly_in_game_time(double seconds, float speed, int expected)
    {
        host.Game.Clock.Scale = speed;
        host.RunFrames();
        AddButton(new SpentButtonHoldUI(MoneyType.gold));
        host.Game.Input.Down(InsideButton);
        host.RunSeconds(seconds);
        host.Game.Input.Up(InsideButton);
        host.RunSeconds(1);
        Assert.InRange(clicks, expected - (expected / 10), expected + (expected / 10));
    }

    [Fact]
    public void Sliding_off_a_held_button_ends_the_repeated_clicks()
    {
        var releaseCount = 0;
        AddButton(new ButtonHold()).Released = () => releaseCount++;
        host.Game.Input.Down(InsideButton);
        host.RunFrames(2);
        host.Game.Input.Move(OutsideButton);
        host.RunSeconds(1);
        host.Game.Input.Move(InsideButton);
        host.RunSeconds(1);
        Assert.Equal((1, 0), (clicks, releaseCount));
        host.Game.Input.Up(InsideButton);
        host.RunFrames();
        Assert.Equal((1, 1), (clicks, releaseCount));
    }

    [Fact]
    public void Button_hidden_while_pressed_has_its_normal_size_when_shown_again()
    {
        var button = AddButton(new BaseButtonUI(ButtonStyle.Green, "Go"));
        var cornerBefore = button.ToCanvas(default);
        host.Game.Input.Down(InsideButton);
        host.RunFrames(6);
        Assert.NotEqual(cornerBefore, button.ToCanvas(default));
        button.Active = false;
        host.RunFrames();
        button.Active = true;
        host.RunFrames();
        Assert.Equal(cornerBefore, button.ToCanvas(default));
    }

    [Fact]
    public void Ad_button_hides_its_ad_icon_while_ads_are_removed()
    {
        var button = AddButton(new AdsButtonUI());
        button.SetData(3, 3, canWatchAd: false);
        host.Click(InsideButton);
        Assert.Equal(0, clicks);
        Assert.Equal("0/3", button.Find<NumberLabel>()!.Text.ToString());
        var adIcon = button.Find<Picture>()!;
        Assert.True(adIcon.Active);

        Singleton.Of<AdsService>().OnAddNewRemoveAd(30);
        Assert.False(adIcon.Active);
        host.Sleep(TimeSpan.FromDays(31));
        button.Active = false;
        button.Active = true;
        Assert.True(adIcon.Active);
    }

    [Fact]
    public void Ad_button_changes_its_text_when_ads_are_removed()
    {
        host.StartAsNewPlayer("en");
        var button = AddButton(new AdsButtonUI { TextKey = LocalizeConstant.WATCH });
        Assert.Equal("Watch", button.Text);
        Singleton.Of<AdsService>().OnAddNewRemoveAd(30);
        Assert.Equal("Take", button.Text);
    }

    private T AddButton<T>(T button)
        where T : Button
    {
        button.Width = 200;
        button.Height = 100;
        button.Anchor = Anchor.TopLeft;
        button.Clicked += () => clicks++;
        return host.Game.Interface.Add(button);
    }
}
