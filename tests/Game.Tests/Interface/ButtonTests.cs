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
    public void A_price_that_is_too_high_can_be_tapped()
    {
        var button = Place(new SpentButtonUI(MoneyType.gold));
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
    public void A_held_button_buys_on_and_on_in_the_games_time(double seconds, float speed, int expected)
    {
        stage.Game.Clock.Scale = speed;
        stage.Frames();
        Place(new SpentButtonHoldUI(MoneyType.gold));
        stage.Game.Input.Down(Inside);
        stage.Seconds(seconds);
        stage.Game.Input.Up(Inside);
        stage.Seconds(1);
        Assert.InRange(clicks, expected - (expected / 10), expected + (expected / 10));
    }

    [Fact]
    public void A_finger_that_slides_off_a_held_button_ends_it_until_the_next_touch()
    {
        var lifted = 0;
        Place(new ButtonHold()).Released = () => lifted++;
        stage.Game.Input.Down(Inside);
        stage.Frames(2);
        stage.Game.Input.Move(Outside);
        stage.Seconds(1);
        stage.Game.Input.Move(Inside);
        stage.Seconds(1);
        Assert.Equal((1, 0), (clicks, lifted));
        stage.Game.Input.Up(Inside);
        stage.Frames();
        Assert.Equal((1, 1), (clicks, lifted));
    }

    [Fact]
    public void A_button_that_was_hidden_while_pressed_is_as_large_as_before()
    {
        var button = Place(new BaseButtonUI(ButtonStyle.Green, "Go"));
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
    public void Ads_lose_their_sign_when_the_player_needs_none()
    {
        var button = Place(new AdsButtonUI());
        button.SetData(3, 3, canWatchAd: false);
        stage.Tap(Inside);
        Assert.Equal(0, clicks);
        Assert.Equal("0/3", button.Find<NumberLabel>()!.Text.ToString());
        var sign = button.Find<Picture>()!;
        Assert.True(sign.Active);

        Singleton.Of<AdsService>().OnAddNewRemoveAd(30);
        Assert.False(sign.Active);
        stage.Sleep(TimeSpan.FromDays(31));
        button.Active = false;
        button.Active = true;
        Assert.True(sign.Active);
    }

    [Fact]
    public void Words_about_an_ad_follow_when_the_player_needs_none()
    {
        stage.Begin("en");
        var button = Place(new AdsButtonUI { TextKey = LocalizeConstant.WATCH });
        Assert.Equal("Watch", button.Text);
        Singleton.Of<AdsService>().OnAddNewRemoveAd(30);
        Assert.Equal("Take", button.Text);
    }

    private T Place<T>(T button)
        where T : Button
    {
        button.Width = 200;
        button.Height = 100;
        button.Anchor = Anchor.TopLeft;
        button.Clicked += () => clicks++;
        return stage.Game.Interface.Add(button);
    }
}
