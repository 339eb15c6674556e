using Sound;

[assembly: ModalView<Zodiac.ModalZodiacShowRewards>(ModalType.modal_zodiac_show_rewards, IsQueued = true)]

namespace Zodiac;

/// <summary>The modal that shows the rewards for tickets, which the player has already received.</summary>
public sealed class ModalZodiacShowRewards : Modal
{
    private const int MaxLargeCards = 1;
    private const float PauseBetweenCards = 0.05f;

    private readonly ZodiacLevelUI levelBar = new() { Anchor = Anchor.FillTop, Margin = (60, 440, 60, 0) };

    private ZodiacRewardUI[] cards = [];

    public override IReadOnlyList<Sample> Samples =>
    [
        MakeRollSample("one", 1),
        MakeRollSample("twenty", 20),
    ];

    protected override Transition EnterTransition => Transition.FadeIn;

    private IReadOnlyList<ResourceItem> Rewards => Args is [IReadOnlyList<ResourceItem> rewards] ? rewards : [];

    public override void Initialize(object[] args)
    {
        levelBar.LoadData();
        Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.congratulation));
        foreach (var (i, card) in cards.Index())
        {
            card.Pop(i * PauseBetweenCards);
        }

        foreach (var sign in FindCompletedSigns())
        {
            UIService.ShowToastNotification(Text(LocalizeConstant.ZODIAC_AWAKE_X, Text($"{sign}")));
        }
    }

    protected override Node Build()
    {
        var isLarge = Rewards.Count <= MaxLargeCards;
        cards = [.. Rewards.Select(item => new ZodiacRewardUI(item, isLarge ? 320 : 164, isLarge))];
        return new ResultPanel(Text(LocalizeConstant.ZODIAC_FOUND), Hues.Zodiac)
        {
            Children =
            [
                levelBar,
                new Grid
                {
                    Anchor = Anchor.FillTop,
                    Margin = (50, isLarge ? 760 : 620, 50, 0),
                    Columns = isLarge ? 1 : 5,
                    Gap = 12,
                    RowGap = 26,
                    Align = Anchor.Top,
                    Children = cards,
                },
            ],
        };
    }

    private static Sample MakeRollSample(string name, int number)
    {
        List<ResourceItem> found = [];
        return new Sample(name, found)
        {
            Prepare = () =>
            {
                PlayerService.MoneyService.SetMoney(MoneyType.zodiac_ticket, new BigNumber(UnitType.normal, number));
                found.AddRange(PlayerService.ZodiacService.OnRollZodiac(number).Rewards);
            },
        };
    }

    // The signs that these rewards completed: those with a star whose levels all come from them.
    private IEnumerable<ZodiacType> FindCompletedSigns()
    {
        var service = PlayerService.ZodiacService;
        return Rewards.Where(static item => item.ResourceType == ResourceType.zodiac_star).CountBy(static item => item.ResourceId)
            .Where(star => service.GetPlayerStar(star.Key)?.Level == star.Value)
            .Select(star => service.Config.GetStar(star.Key)!.ZodiacType).Distinct().Where(service.IsSignComplete);
    }
}
