using Gameplay.Campaign;
using Gameplay.Mode.Campaign;
using Sound;

[assembly: ActivityView<ActivityCampaignWin>(ActivityType.activity_campaign_win)]

namespace UI;

/// <summary>Says that a fight of any mode is won. At the end of a map, also tells the story of the petal.</summary>
public sealed class ActivityCampaignWin() : ActivityCampaignResult(ActivityType.activity_campaign_win)
{
    private const float StoryTime = 2.4f;

    public override IReadOnlyList<Sample> Samples =>
        [new("won") { Seconds = 0.5 }, new("petal", 10110) { Seconds = 0.5 }, new("last petal", 11010) { Seconds = 0.5 }];

    protected override float ShowTime => HasPetal ? StoryTime : base.ShowTime;

    private bool HasPetal => Args is [> 0];

    public override void WillEnter()
    {
        if (HasPetal)
        {
            Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.find_relic));
            (UIController.Screens.Current as ScreenMainMenu)?.HideSideButtons(StoryTime);
        }
    }

    protected override void OnInterrupted()
    {
        if (HasPetal)
        {
            ResultHandler.ShowStory((int)Args[0]);
        }
    }

    protected override Node Build() => new Box
    {
        Children =
        [
            new Confetti { CoversBattleOnly = true, Anchor = Anchor.FillTop },
            MakeBanner(new Banner(Text(LocalizeConstant.CLEAR)) { CoversBattleOnly = true, Anchor = Anchor.FillTop },
                HasPetal ? GetStory((int)Args[0]) : null, 44),
        ],
    };

    private static string GetStory(int stage) =>
        TextOf(LocalizeConstant.PETAL_X, CampaignHelper.SplitStageId(stage).Map);
}
