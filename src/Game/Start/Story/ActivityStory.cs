using Sound;
using Tracking;
using UI.Model;

[assembly: ActivityView<ActivityStory>(ActivityType.activity_story)]

namespace UI.Model;

/// <summary>Tells a new player how it all began. Taps hurry it, picture by picture; the first battle starts out of the last one.</summary>
public sealed class ActivityStory : Activity
{
    private const float DelayTransitionPage = 3;

    // What of the last picture comes to lie where the hero stands in battle, and how large it becomes.
    private static readonly Vector2 GuardPlace = new(0.35f, 0.913f);
    private const float GuardScale = 1.7f;
    private const float GuardTime = 0.9f;
    private const float ValleyRoom = 200;
    private const float ValleyShine = 0.45f;

    private readonly StoryPage[] pages = [new(1, 3), new(2, 2), new(3, 2)];
    private readonly Backdrop button = new(darkness: 0);
    private readonly Picture onward = new("ui/onward") { Anchor = Anchor.BottomRight, Margin = (0, 0, 40, 34) };
    private Routine sequence;
    private int currentPageIndex;
    private Task? gameStart;

    public override IReadOnlyList<Sample> Samples =>
    [
        new("first page") { Seconds = 8 },
        new("second page") { Seconds = 17 },
        new("last page") { Seconds = 25 },
    ];

    private StoryPage Page => pages[currentPageIndex];

    private bool IsLastPage => currentPageIndex == pages.Length - 1;

    public override void Initialize(object[] args)
    {
        button.Clicked = HandleOnClick;
        ShowPage(0);
        Game.Sound.PlayMusic(AudioUtility.GetAudioClip(AudioClipName.bgm_prologue));
    }

    /// <summary>The guard of the last picture becomes the hero in battle.</summary>
    internal override async Task Go(bool playAnimation)
    {
        if (playAnimation)
        {
            var hero = new Vector2(Canvas.Width / 2, Game.World.Camera.GroundLine);
            await Page.Last.Enter(GuardPlace, hero, GuardScale, GuardTime);
        }

        await base.Go(playAnimation);
    }

    protected override Transition Going => Transition.FadeOut with { Seconds = 0.6f };

    protected override Node Build() => new Box
    {
        Children = [new Night(Hues.Home), .. Valley(), .. pages, button, onward],
    };

    /// <summary>The valley that is told of lies around the pictures where a tall or a wide window has room for it.</summary>
    private static Node[] Valley() => Board.Extra > ValleyRoom || Game.Canvas.Visible.Width > Canvas.Width + (2 * ValleyRoom)
        ? [new ActivitySplashArt.EmptyValley { Floats = true, Anchor = Anchor.FillBottom, Height = Canvas.Height, Alpha = ValleyShine }]
        : [];

    private void ShowPage(int index)
    {
        currentPageIndex = index;
        Page.FadeIn();
        SetStateButton(true);
        sequence = StartRoutine(ShowPageUnits());
    }

    /// <summary>Shows what is still to come of the page, then turns it.</summary>
    private IEnumerator<Wait> ShowPageUnits()
    {
        while (!Page.IsShowAll)
        {
            yield return Wait.Seconds(Page.ShowWithAnim());
            PassUnit();
        }

        yield return Wait.Seconds(DelayTransitionPage);
        if (IsLastPage)
        {
            OnClickedLoadGameplay();
            yield break;
        }

        SetStateButton(false);
        Page.FadeOut(StoryPage.Duration);
        yield return Wait.Seconds(StoryPage.Duration);
        ShowPage(currentPageIndex + 1);
    }

    private void SetStateButton(bool value)
    {
        button.Active = onward.Active = value;
        onward.Position = Vector2.Zero;
        onward.Animate().SlideTo(new Vector2(12, 0), 0.6f).Loop(toAndFro: true);
    }

    private void PassUnit()
    {
        FirebaseTracker.LogIntro(currentPageIndex, Page.CurrentIndex);
        Page.MoveOn();
    }

    private void HandleOnClick()
    {
        sequence.Stop();
        if (!Page.IsShowAll)
        {
            Page.ShowWithoutAnim();
            PassUnit();
            if (!Page.IsShowAll)
            {
                sequence = StartRoutine(ShowPageUnits());
            }
        }
        else if (!IsLastPage)
        {
            Page.FadeOut(0);
            ShowPage(currentPageIndex + 1);
        }
        else
        {
            OnClickedLoadGameplay();
        }
    }

    private void OnClickedLoadGameplay()
    {
        PlayerService.TutorialService.SetPlayStoryGame();

        // One that failed can be tried again.
        if (gameStart is null or { IsFaulted: true })
        {
            gameStart = PlayGame();
            gameStart.Forget();
        }
    }

    private async Task PlayGame()
    {
        await SingleBehaviour.Of<Initialize>().PlayGame();
        SetStateButton(false);
        await UIService.CloseActivityAsync(ActivityType.activity_story);
    }
}
