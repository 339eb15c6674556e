/*
 * Asks for a rating in stars and answers with the number chosen. Both the opening value and each
 * click on the stars go through SetRating, which keeps the stars and the send button in step.
 */
using IAP;

[assembly: ActivityView<StoreReview>(ActivityType.store_review)]

namespace IAP;

/// <summary>The dialog of the simulated store that asks the player for a rating.</summary>
public sealed class StoreReview : SystemDialog<int>
{
    private readonly StarRow stars = new(126);
    private readonly MainButton sendBtn = new(ButtonStyle.Green, Text(LocalizeConstant.RATE_STORE_SEND));

    public override IReadOnlyList<Sample> Samples => [new("none"), new("four", 4)];

    protected override string Icon => "icon_menu/shop";

    protected override string Title => Text(LocalizeConstant.STORE_NAME);

    protected override IReadOnlyList<Node> MakeContent()
    {
        stars.Clicked = SetRating;
        sendBtn.MaxWidth = float.PositiveInfinity;
        sendBtn.Clicked = () => Answer(stars.Rating);
        // A number in Args preselects that many stars: the sample "four" starts with 4, and
        // without an argument it starts at 0.
        SetRating(Args is [int rating, ..] ? rating : 0);
        return
        [
            new Label(Text(LocalizeConstant.RATE_STORE), TextStyle.Message) { Align = TextAlign.Center, Wraps = true },
            stars,
            sendBtn,
        ];
    }

    /// <summary>
    /// A rating of 0 means that nothing is chosen yet, so sending is possible only from 1 upwards.
    /// </summary>
    private void SetRating(int rating)
    {
        stars.Rating = rating;
        sendBtn.SetInteractable(rating > 0);
    }
}
