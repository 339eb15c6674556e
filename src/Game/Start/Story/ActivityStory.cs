using Sound;
using Tracking;
using UI.Model;

[assembly: ActivityView<ActivityStory>(ActivityType.activity_story)]

namespace UI.Model;

/// <summary>Tells new players the story. A click skips to the next picture. The last one leads into battle.</summary>
public sealed class ActivityStory : Activity
{
    private const float DelayBeforeNextPage = 3;

    // The position of the guard in the last picture, as shares of its size, and the scale and duration of the zoom that
    // moves him to the hero's place in battle.
    private static readonly Vector2 GuardPosition = new(0.35f, 0.913f);
    private const float GuardZoomScale = 1.7f;
    private const float GuardZoomTime = 0.9f;
    private const float MinValleyMargin = 200;
    private const float ValleyAlpha = 0.45f;

    private readonly StoryPage[] pages = [new(1, 3), new(2, 2), new(3, 2)];
    private readonly Backdrop clickArea = new(darkness: 0);
    private readonly Picture nextArrow = new("ui/onward") { Anchor = Anchor.BottomRight, Margin = (0, 0, 40, 34) };
    private Coroutine pageCoroutine;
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
        clickArea.Clicked = HandleOnClick;
        ShowPage(0);
        Game.Sound.PlayMusic(AudioUtility.GetAudioClip(AudioClipName.bgm_prologue));
    }

    /// <summary>Zooms into the last picture until the guard in it stands where the hero stands in battle.</summary>
    internal override async Task Disappear(bool playAnimation)
    {
        if (playAnimation)
        {
            var heroPosition = new Vector2(Canvas.Width / 2, Game.World.Camera.GroundLine);
            await Page.Last.ZoomInTo(GuardPosition, heroPosition, GuardZoomScale, GuardZoomTime);
        }

        await base.Disappear(playAnimation);
    }

    protected override Transition ExitTransition => Transition.FadeOut with { Seconds = 0.6f };

    protected override Node Build() => new Box
    {
        Children = [new DarkGradient(Hues.Home), .. MakeValley(), .. pages, clickArea, nextArrow],
    };

    /// <summary>Creates the valley around the pages, if a tall or wide window has room for it.</summary>
    private static Node[] MakeValley() =>
        Board.ExtraHeight > MinValleyMargin || Game.Canvas.VisibleArea.Width > Canvas.Width + (2 * MinValleyMargin)
            ? [new ActivitySplashArt.EmptyValley { Floats = true, Anchor = Anchor.FillBottom, Height = Canvas.Height, Alpha = ValleyAlpha }]
            : [];

    private void ShowPage(int index)
    {
        currentPageIndex = index;
        Page.FadeIn();
        SetStateButton(true);
        pageCoroutine = StartCoroutine(ShowPageUnits());
    }

    /// <summary>Shows the remaining pictures of the page one by one, and then the next page.</summary>
    private IEnumerator<Wait> ShowPageUnits()
    {
        while (!Page.IsShowAll)
        {
            yield return Wait.Seconds(Page.ShowWithAnim());
            GoToNextPicture();
        }

        yield return Wait.Seconds(DelayBeforeNextPage);
        if (IsLastPage)
        {
            OnClickedLoadGameplay();
            yield break;
        }

        SetStateButton(false);
        Page.FadeOut(StoryPage.FadeTime);
        yield return Wait.Seconds(StoryPage.FadeTime);
        ShowPage(currentPageIndex + 1);
    }

    /// <summary>Sets whether a click skips to the next picture. An arrow is shown meanwhile.</summary>
    private void SetStateButton(bool value)
    {
        clickArea.Active = nextArrow.Active = value;
        nextArrow.Position = Vector2.Zero;
        nextArrow.Animate().MoveTo(new Vector2(12, 0), 0.6f).Loop(toAndFro: true);
    }

    private void GoToNextPicture()
    {
        FirebaseTracker.LogIntro(currentPageIndex, Page.CurrentIndex);
        Page.ShowNext();
    }

    private void HandleOnClick()
    {
        pageCoroutine.Stop();
        if (!Page.IsShowAll)
        {
            Page.ShowWithoutAnim();
            GoToNextPicture();
            if (!Page.IsShowAll)
            {
                pageCoroutine = StartCoroutine(ShowPageUnits());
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

        // The first battle is started only once, unless the last attempt has failed.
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
