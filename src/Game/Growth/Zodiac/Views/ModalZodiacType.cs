using PubSub.Scope;
using Tutorial;
using Tutorial.Message;
using Zodiac.Message;

[assembly: ModalView<Zodiac.ModalZodiacType>(ModalType.modal_zodiac_type)]

namespace Zodiac;

/// <summary>The modal of a sign, with its stars and the bonus for finding all of them.</summary>
public sealed class ModalZodiacType : Modal
{
    private const float GrowTime = 0.5f;

    private readonly ZodiacService service = PlayerService.ZodiacService;
    private ZodiacSmallStar[] stars = [];
    private SignPicture? picture;

    public override IReadOnlyList<Sample> Samples =>
    [
        new("none found", ZodiacType.leo),
        new("some", ZodiacType.aries) { Prepare = static () => GiveStars(1, 2, 4) },
        new("awake", ZodiacType.aquarius) { Prepare = static () => GiveStars(51, 52, 53, 54, 55) },
    ];

    private ZodiacType Sign => Args is [ZodiacType sign] ? sign : ZodiacType.aries;

    public override void Initialize(object[] args)
    {
        WorldMessenger.Sub<ZodiacTypeReload>(picture!.LoadLines).AddTo(this);
        picture.LoadLines();
        picture.Scale = Vector2.Zero;
        picture.Animate().ScaleTo(1, GrowTime, Ease.Out);
    }

    public override void DidPushEnter() =>
        WorldMessenger.Pub<TutorialScope, TutorialOpenModalMessage>(new TutorialOpenModalMessage(ModalType.modal_zodiac_type));

    public void ShowTutorialHandAtStar(int starId)
    {
        if (Array.Find(stars, star => star.StarId == starId) is { } star)
        {
            TutorialHand.PointAt(this, star, TutorialHandDirection.right_up, afterFrames: 5);
        }
    }

    public void HideTutorialHand() => TutorialHand.Hide(this);

    protected override Node Build()
    {
        stars = [.. service.Config.GetStars(Sign).Select(static star => new ZodiacSmallStar(star))];
        picture = new SignPicture(Sign, 830, stars) { Anchor = Anchor.Middle };
        var foundCount = service.GetStarsFound(Sign);
        var isComplete = service.IsSignComplete(Sign);
        var effect = new EffectRow { Alpha = isComplete ? 1 : 0.6f };
        effect.SetData(service.Config.GetSignEffect(Sign));
        return new ModalPanel(Text($"{Sign}"))
        {
            Hue = Hues.Zodiac,
            HasCloseButton = true,
            Children =
            [
                new Box { Height = 860, Background = "ui/well", Children = [picture] },
                new Row
                {
                    Padding = (8, 0),
                    Children =
                    [
                        new Label(Text(LocalizeConstant.ZODIAC_ALL_STARS), TextStyle.Heading with { Color = Palette.Gold }) { Grow = 1 },
                        new Label($"{foundCount}/{stars.Length}", TextStyle.Heading),
                    ],
                },
                effect,
                new Label(
                    Text(foundCount > 0 ? LocalizeConstant.ZODIAC_HINT : LocalizeConstant.ZODIAC_HELP_WAKE_DES),
                    TextStyle.Secondary with { Size = 31 })
                {
                    Wraps = true,
                    Align = TextAlign.Center,
                },
            ],
        };
    }

    internal static void GiveStars(params int[] stars)
    {
        foreach (var star in stars)
        {
            PlayerService.ZodiacService.OnReceiveZodiacStar(star, star % 7 * 9 + 1);
        }
    }
}
