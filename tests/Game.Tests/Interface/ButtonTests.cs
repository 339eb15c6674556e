using Ads;

namespace Game.Tests.Interface;

public sealed class ButtonTests : IDisposable
{
    private static readonly Vector2 Inside = new(100, 50);
    private static readonly Vector2 Outside = new(700, 900);

    private readonly Stage stage = new();
    private int clicks;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Setting_a_price_neither_disables_nor_enables_the_button()
    {
        var button = AddButton(new SpentButtonUI(MoneyType.gold));
        button.SetData(new BigNumber(UnitType.B, 1.5), canInteractable: false);
        stage.Tap(Inside);
        Assert.Equal(1, clicks);
        Assert.Equal("1.5B", button.Find<NumberLabel>()!.Text.ToString());

        button.SetInteractable(false);
        button.SetData(7, canInteractable: true);
        stage.Tap(Inside);
        Assert.Equal(1, clicks);
    }

    [Theory]
    [InlineData(0.1, 1, 1)]
    [InlineData(0.52, 1, 2)]
    [InlineData(1.01, 1, 12)]
    [InlineData(1.01, 2, 32)]
    public void Held_button_clicks_repeatedly_in_game_time(double seconds, float speed, int expected)
    {
        stage.Game.Clock.Scale = speed;
        stage.Frames();
        AddButton(new SpentButtonHoldUI(MoneyType.gold));
        stage.Game.Input.Down(Inside);
        stage.Seconds(seconds);
        stage.Game.Input.Up(Inside);
        stage.Seconds(1);
        Assert.InRange(clicks, expected - (expected / 10), expected + (expected / 10));
    }

    [Fact]
    public void Sliding_off_a_held_button_ends_the_repeated_clicks()
    {
        var released = 0;
        AddButton(new ButtonHold()).Released = () => released++;
        stage.Game.Input.Down(Inside);
        stage.Frames(2);
        stage.Game.Input.Move(Outside);
        stage.Seconds(1);
        stage.Game.Input.Move(Inside);
        stage.Seconds(1);
        Assert.Equal((1, 0), (clicks, released));
        stage.Game.Input.Up(Inside);
        stage.Frames();
        Assert.Equal((1, 1), (clicks, released));
    }

    [Fact]
    public void Button_hidden_while_pressed_has_its_normal_size_when_shown_again()
    {
        var button = AddButton(new BaseButtonUI(ButtonStyle.Green, "Go"));
        var corner = button.ToCanvas(default);
        stage.Game.Input.Down(Inside);
        stage.Frames(6);
        Assert.NotEqual(corner, button.ToCanvas(default));
        button.Active = false;
        stage.Frames();
        button.Active = true;
        stage.Frames();
        Assert.Equal(corner, button.ToCanvas(default));
    }

    [Fact]
    public void Ad_button_hides_its_ad_icon_while_ads_are_removed()
    {
        var button = AddButton(new AdsButtonUI());
        button.SetData(3, 3, canWatchAd: false);
        stage.Tap(Inside);
        Assert.Equal(0, clicks);
        Assert.Equal("0/3", button.Find<NumberLabel>()!.Text.ToString());
        var adIcon = button.Find<Picture>()!;
        Assert.True(adIcon.Active);

        Singleton.Of<AdsService>().OnAddNewRemoveAd(30);
        Assert.False(adIcon.Active);
        stage.Sleep(TimeSpan.FromDays(31));
        button.Active = false;
        button.Active = true;
        Assert.True(adIcon.Active);
    }

    [Fact]
    public void Ad_button_changes_its_text_when_ads_are_removed()
    {
        stage.Begin("en");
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
        return stage.Game.Interface.Add(button);
    }
}
