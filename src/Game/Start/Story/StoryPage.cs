using System.Globalization;

namespace UI.Model;

/// <summary>A page of the story: pictures one below another, which come one after another.</summary>
public sealed class StoryPage : Column
{
    /// <summary>The seconds that it takes to come and to go.</summary>
    public const float Duration = 1;

    private readonly StoryPageUnit[] storyPageUnits;

    /// <param name="number">Its number in the story, from 1.</param>
    /// <param name="pictures">How many pictures it has.</param>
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

    /// <summary>The number of the picture that is being shown, from 0.</summary>
    public int CurrentIndex { get; private set; }

    /// <summary>Whether all of it has been shown.</summary>
    public bool IsShowAll => CurrentIndex == storyPageUnits.Length;

    /// <summary>The last picture.</summary>
    public StoryPageUnit Last => storyPageUnits[^1];

    private StoryPageUnit Current => storyPageUnits[CurrentIndex];

    public void FadeIn() => Animate().FadeTo(1, Duration);

    public void FadeOut(float seconds) => Animate().FadeTo(0, seconds, Ease.Linear);

    /// <summary>Lets the present picture come, and tells for how many seconds it is looked at before the next one.</summary>
    public float ShowWithAnim() => Current.ShowWithAnim(isLast: CurrentIndex == storyPageUnits.Length - 1);

    /// <summary>Shows the present picture at once.</summary>
    public void ShowWithoutAnim() => Current.ShowWithoutAnim();

    /// <summary>Turns to the next picture.</summary>
    public void MoveOn() => CurrentIndex++;
}
