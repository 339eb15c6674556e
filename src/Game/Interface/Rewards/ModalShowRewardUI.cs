using Sound;
using UI.Message;

[assembly: ModalView<ModalShowRewardUI>(ModalType.modal_show_rewards, IsQueued = true)]

namespace UI;

/// <summary>Shows rewards that the player has just got. A click anywhere closes the modal.</summary>
public sealed class ModalShowRewardUI : Modal
{
    // The most rewards that fit without scrolling.
    private const int MaxRewardsWithoutScrolling = 20;

    private readonly ModuleShowItemRewards rewards = new() { CellSize = 176 };
    private readonly ScrollView scroll = new() { FadesEdges = true, Margin = (20, 920, 20, 180) };
    private readonly CelebratingHero celebratingHero = new();

    public override IReadOnlyList<Sample> Samples =>
    [
        new("some", MakeRewards(7)),
        new("one", MakeRewards(1)),
        new("many", MakeRewards(33)) { Seconds = 5 },
        new("a hero", new List<ResourceItem> { new(ResourceType.hero, 106, 1) }),
    ];

    protected override Transition EnterTransition => Transition.FadeIn;

    public override void Initialize(object[] args)
    {
        if (args is [IReadOnlyList<ResourceItem> items])
        {
            // Currencies come first if not all rewards fit: a key behind the content of a chest would not be seen.
            rewards.InitData(
                items.Count > MaxRewardsWithoutScrolling
                    ? [.. items.OrderBy(static item => item.ResourceType != ResourceType.money)]
                    : items,
                isShowPreview: false);
            rewards.PopIn();
            if (items.Count > MaxRewardsWithoutScrolling)
            {
                // A tall window has room for more rewards.
                scroll.FindUp<ResultPanel>()!.Height = Canvas.Height + Board.ExtraHeight;
            }

            scroll.Touchable = scroll.Clips = scroll.IsVertical = items.Count > MaxRewardsWithoutScrolling;
            if (items.FirstOrDefault(static item => item.ResourceType == ResourceType.hero) is { } newHero)
            {
                PresentHero(newHero.ResourceId);
            }
        }

        // These two sounds are parts of one tune, and have to start in the same frame.
        Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.reward));
        Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.congratulation));
    }

    public override void DidPopExit() => WorldMessenger.Pub(default(ClosePopUpReward));

    protected override Node Build()
    {
        scroll.Content = rewards;
        scroll.Clicked = Backdrop.Click;
        return new ResultPanel(Text(LocalizeConstant.REWARDS_WON))
        {
            Children =
            [
                celebratingHero,
                scroll,
                new Confetti(),
            ],
        };
    }

    private void PresentHero(int heroId)
    {
        celebratingHero.ShowHero(heroId);
        scroll.Margin = (20, 1040, 20, 180);
        scroll.FindUp<ResultPanel>()!.Add(new BigWord(LocalizeService.GetLocalizeResourceName(ResourceType.hero, heroId), 100)
        {
            Anchor = Anchor.Top,
            Margin = (0, 890, 0, 0),
        });
    }

    private static List<ResourceItem> MakeRewards(int count) => [.. Enumerable.Range(1, count).Select(static i => (i % 3) switch
    {
        0 => new ResourceItem(ResourceType.money, (int)MoneyType.gem, i * 150),
        1 => new ResourceItem(ResourceType.gear_weapon, i % 30, 1),
        _ => new ResourceItem(ResourceType.money, (int)MoneyType.gold, new BigNumber(UnitType.ZZ, i)),
    })];
}
