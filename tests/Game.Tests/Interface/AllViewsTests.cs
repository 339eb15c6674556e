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
    public void Every_view_opens_in_all_its_samples_without_missing_pictures_or_missing_or_overlapping_texts(string name)
    {
        var faults = new List<string>();
        using var errors = new LogRecorder(LogLevel.Error);
        for (int i = 0, count = 1; i < count; i++)
        {
            using var host = new TestHost();
            host.StartAsNewPlayer("vi");
            count = OpenSample(host, name, i);
            Assert.DoesNotContain(host.Labels().Select(static label => label.Text), static text => text.StartsWith('#'));
            faults.AddRange(FindOverlappingTexts(host).Select(pair => $"Sample {i}: {pair}"));
            faults.AddRange(FindMissingPictures(host).Select(key => $"Sample {i}: there is no picture {key}"));
        }

        Assert.Empty(faults.Concat(errors.Lines));
    }

    [Theory]
    [InlineData(ModalType.modal_gacha_ad_confirm)]
    [InlineData(ModalType.modal_confim_view_movable_ads)]
    [InlineData(ModalType.modal_idle_rewards_extra)]
    [InlineData(ModalType.modal_not_enough_torch)]
    [InlineData(ModalType.modal_mine)]
    [InlineData(ActivityType.activity_first_ad_bonus)]
    [InlineData(ActivityType.activity_movable_ads)]
    public void Views_do_not_mention_ads_once_the_player_has_removed_them(Enum key)
    {
        using var host = new TestHost();
        host.StartAsNewPlayer("en");
        Singleton.Of<AdsService>().OnAddNewRemoveAd(30);
        OpenSample(host, $"{key}", 0);
        Assert.DoesNotContain(host.Labels(), static label => AdWords().IsMatch(label.Text));
        Assert.DoesNotContain(host.Nodes().OfType<Picture>(), static picture => picture.Key == "icon_menu/ad");
    }

    /// <summary>Opens one of the samples of a view, and returns how many there are.</summary>
    public static int OpenSample(TestHost host, string name, int sample)
    {
        var key = Views.Keys.Single(viewKey => viewKey.ToString() == name);
        IReadOnlyList<Sample> samples = Views.Make(key).Samples is { Count: > 0 } declaredSamples ? declaredSamples : [new Sample("plain")];
        samples[sample].Prepare?.Invoke();
        host.RunUntilEnded(OpenView(host, key, samples[sample].Arguments));
        host.RunSeconds(1);
        return samples.Count;
    }

    [GeneratedRegex(@"\b(ads?|watch)\b", RegexOptions.IgnoreCase)]
    private static partial Regex AdWords();

    private static IEnumerable<string> FindMissingPictures(TestHost host) => host.Nodes()
        .SelectMany(static node => new[] { node.Background, (node as Picture)?.Key ?? "" })
        .Where(key => key.Length > 0 && !host.Game.Pictures.Has(key));

    /// <summary>
    /// Finds texts of one view that overlap. Lists may scroll below other texts, and the announcement of a big boss may
    /// cover everything.
    /// </summary>
    private static IEnumerable<string> FindOverlappingTexts(TestHost host)
    {
        var texts = host.Labels().Where(static label =>
                WithAncestors(label).All(static node =>
                    node is { Visible: true, Alpha: > 0.05f } and not (ScrollView or ActivityBossFight)))
            .Select(static label => (label.Text, View: WithAncestors(label).OfType<View>().FirstOrDefault(), Area: GetTextArea(label)))
            .ToArray();

        // The same text twice is a title and its shadow.
        return from upper in texts
               from lower in texts
               where upper.View == lower.View && string.CompareOrdinal(upper.Text, lower.Text) > 0
               let overlap = SKRect.Intersect(upper.Area, lower.Area)
               where overlap.Width > 8 && overlap.Height > 0.4f * Math.Min(upper.Area.Height, lower.Area.Height)
               select $"{upper.Text} / {lower.Text}";
    }

    private static IEnumerable<Node> WithAncestors(Node node)
    {
        for (var current = node; current is not null; current = current.Parent as Node)
        {
            yield return current;
        }
    }

    /// <summary>Returns the area of the letters, which may be smaller than the label.</summary>
    private static SKRect GetTextArea(Label label)
    {
        var size = new Vector2(Math.Min(label.Block.Width, label.Extent.X), label.Block.Height);
        var gap = label.Extent - size;
        var offset = new Vector2(label.Align switch { TextAlign.Center => gap.X / 2, TextAlign.Right => gap.X, _ => 0 }, gap.Y / 2);
        var (topLeft, bottomRight) = (label.ToCanvas(offset), label.ToCanvas(offset + size));
        return new SKRect(topLeft.X, topLeft.Y, bottomRight.X, bottomRight.Y).Standardized;
    }

    private static Task OpenView(TestHost host, Enum key, object[] args) => key switch
    {
        ScreenType type => UIController.Screens.Push(type, args: args),
        ModalType type => UIController.Modals.Push(type, args: args),
        ActivityType type => UIController.Activities.Show(type, args: args),
        _ => host.Game.Interface.Add(new SheetContainer()).Show((SheetType)key, args: args),
    };
}
