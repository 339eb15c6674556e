using System.Text.RegularExpressions;
using Ads;
using ScreenNavigator;

namespace Game.Tests.Interface;

public sealed partial class AllViewsTests
{
    public static TheoryData<string> Keys =>
        [.. Views.Keys.Select(static key => key.ToString()).Where(static key => !char.IsDigit(key[0])).Order()];

    [Theory]
    [MemberData(nameof(Keys))]
    public void Every_view_opens_in_all_its_states_and_lacks_no_text(string name)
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
                Assert.DoesNotContain(stage.Texts(), static label => label.Text.StartsWith('#'));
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

    /// <summary>Opens a view in one of its states, and tells how many it has.</summary>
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

    private static Task Open(Stage stage, Enum key, object[] args) => key switch
    {
        ScreenType type => UIController.Screens.Push(type, args: args),
        ModalType type => UIController.Modals.Push(type, args: args),
        ActivityType type => UIController.Activities.Show(type, args: args),
        _ => stage.Game.Interface.Add(new SheetContainer()).Show((SheetType)key, args: args),
    };
}
