using System.Text.RegularExpressions;
using Ads;
using ScreenNavigator;
using SkiaSharp;

namespace Game.Tests.Interface;

public sealed partial class AllViewsTests
{
    public static TheoryData<string> Keys =>
        [.. Views.Keys.Select(static key => key.ToString()).Where(static key => !char.IsDigit(key[0])).Order()];

    [Theory]
    [MemberData(nameof(Keys))]
    public void Every_view_opens_in_all_its_states_lacks_no_text_and_shows_none_over_another(string name)
    {
        var faults = new List<string>();
        void Note(LogLevel level, string text)
        {
            if (level == LogLevel.Error)
            {
                faults.Add(text);
            }
        }

        Log.Written += Note;
        try
        {
            for (int i = 0, count = 1; i < count; i++)
            {
                using var stage = new Stage();
                stage.Begin("vi");
                count = Open(stage, name, i);
                Assert.DoesNotContain(stage.Texts().Select(static label => label.Text), static text => text.StartsWith('#'));
                faults.AddRange(FindCovered(stage).Select(pair => $"State {i}: {pair}"));
            }
        }
        finally
        {
            Log.Written -= Note;
        }

        Assert.Empty(faults);
    }

    [Theory]
    [InlineData(ModalType.modal_gacha_ad_confirm)]
    [InlineData(ModalType.modal_confim_view_movable_ads)]
    [InlineData(ModalType.modal_idle_rewards_extra)]
    [InlineData(ModalType.modal_not_enough_torch)]
    [InlineData(ModalType.modal_mine)]
    [InlineData(ActivityType.activity_first_ad_bonus)]
    [InlineData(ActivityType.activity_movable_ads)]
    public void What_others_get_for_an_ad_never_speaks_of_one_to_whoever_has_none(Enum key)
    {
        using var stage = new Stage();
        stage.Begin("en");
        Singleton.Of<AdsService>().OnAddNewRemoveAd(30);
        Open(stage, $"{key}", 0);
        Assert.DoesNotContain(stage.Texts(), static label => Ads().IsMatch(label.Text));
        Assert.DoesNotContain(stage.Nodes().OfType<Picture>(), static picture => picture.Key == "icon_menu/ad");
    }

    /// <summary>Opens a view in one of its states, and returns how many states it has.</summary>
    public static int Open(Stage stage, string name, int state)
    {
        var key = Views.Keys.Single(known => known.ToString() == name);
        IReadOnlyList<Sample> states = Views.Make(key).Samples is { Count: > 0 } samples ? samples : [new Sample("plain")];
        states[state].Prepare?.Invoke();
        stage.Finish(Open(stage, key, states[state].Arguments));
        stage.Seconds(1);
        return states.Count;
    }

    [GeneratedRegex(@"\b(ads?|watch)\b", RegexOptions.IgnoreCase)]
    private static partial Regex Ads();

    /// <summary>
    /// Finds texts of one view that overlap. Lists may scroll below other texts, and the announcement of a giant may
    /// cover everything.
    /// </summary>
    private static IEnumerable<string> FindCovered(Stage stage)
    {
        var texts = stage.Texts().Where(static label =>
                Above(label).All(static node => node is { Visible: true, Alpha: > 0.05f } and not (Scroll or ActivityBossFight)))
            .Select(static label => (label.Text, View: Above(label).OfType<View>().FirstOrDefault(), Place: Place(label))).ToArray();

        // The same text twice is a title and its shadow.
        return from upper in texts
               from lower in texts
               where upper.View == lower.View && string.CompareOrdinal(upper.Text, lower.Text) > 0
               let common = SKRect.Intersect(upper.Place, lower.Place)
               where common.Width > 8 && common.Height > 0.4f * Math.Min(upper.Place.Height, lower.Place.Height)
               select $"{upper.Text} / {lower.Text}";
    }

    private static IEnumerable<Node> Above(Node node)
    {
        for (var at = node; at is not null; at = at.Parent as Node)
        {
            yield return at;
        }
    }

    /// <summary>Returns the area of the letters, which may be smaller than the label.</summary>
    private static SKRect Place(Label label)
    {
        var size = new Vector2(Math.Min(label.Block.Width, label.Extent.X), label.Block.Height);
        var room = label.Extent - size;
        var from = new Vector2(label.Align switch { TextAlign.Center => room.X / 2, TextAlign.Right => room.X, _ => 0 }, room.Y / 2);
        var (start, end) = (label.ToCanvas(from), label.ToCanvas(from + size));
        return new SKRect(start.X, start.Y, end.X, end.Y).Standardized;
    }

    private static Task Open(Stage stage, Enum key, object[] args) => key switch
    {
        ScreenType type => UIController.Screens.Push(type, args: args),
        ModalType type => UIController.Modals.Push(type, args: args),
        ActivityType type => UIController.Activities.Show(type, args: args),
        _ => stage.Game.Interface.Add(new SheetContainer()).Show((SheetType)key, args: args),
    };
}
