using System.Globalization;

namespace UI.Model;

/// <summary>A page of the story. Its pictures are arranged from top to bottom, and appear one after another.</summary>
public sealed class StoryPage : Column
{
    /// <summary>The seconds in which a page fades in or out.</summary>
    public const float FadeTime = 1;

    private readonly StoryPageUnit[] storyPageUnits;

    /// <param name="number">The number of the page, from 1 on.</param>
    /// <param name="pictures">The number of pictures on the page.</param>
    public StoryPage(int number, int pictures)
    {
        storyPageUnits = [.. Enumerable.Range(1, pictures).Select(picture => new StoryPageUnit(
            $"story/page{number}_panel{picture}",
            Text(string.Format(CultureInfo.InvariantCulture, LocalizeConstant.STORY, number, picture))))];
        Align = Anchor.Middle;
        Gap = 64;
        Margin = (0, 20, 0, 130);
        Alpha = 0;
        Children = storyPageUnits;
    }

    /// <summary>The index of the current picture, from 0 on.</summary>
    public int CurrentIndex { get; private set; }

    /// <summary>Whether all pictures have been shown.</summary>
    public bool IsShowAll => CurrentIndex == storyPageUnits.Length;

    public StoryPageUnit Last => storyPageUnits[^1];

    private StoryPageUnit Current => storyPageUnits[CurrentIndex];

    public void FadeIn() => Animate().FadeTo(1, FadeTime);

    public void FadeOut(float seconds) => Animate().FadeTo(0, seconds, Ease.Linear);

    /// <summary>Fades in the current picture. Returns the seconds to wait before the next one.</summary>
    public float ShowWithAnim() => Current.ShowWithAnim(isLast: CurrentIndex == storyPageUnits.Length - 1);

    /// <summary>Shows the current picture at once.</summary>
    public void ShowWithoutAnim() => Current.ShowWithoutAnim();

    /// <summary>Makes the next picture the current one.</summary>
    public void ShowNext() => CurrentIndex++;
}
