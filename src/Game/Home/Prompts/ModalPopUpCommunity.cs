using Authentication;
using Community.Message;
using Prompts;
using Settings;

[assembly: ModalView<ModalPopUpCommunity>(ModalType.modal_community, IsQueued = true)]

namespace Prompts;

/// <summary>
/// Invites the player to the community, with a gift for joining. After the player has closed it once, it is no longer a
/// popup, and only opens from the settings.
/// </summary>
public sealed class ModalPopUpCommunity : Modal
{
    private readonly Row communityReward = new()
    {
        Anchor = Anchor.Top,
        Background = "ui/well",
        Height = 110,
        Gap = 20,
        Padding = (34, 0, 40, 4),
    };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("first"),
        new("later") { Prepare = static () => PlayerService.PlayerAuthService.GetCommunityGift() },
    ];

    public override void Initialize(object[] args) => SetCommunityReward();

    public override void DidPopExit()
    {
        if (!PlayerService.CommunityService.IsAnswered)
        {
            PlayerService.CommunityService.MarkAnswered();
            WorldMessenger.Pub(default(ShowTutCommunity));
        }
    }

    protected override Node Build()
    {
        communityReward.Add(new Picture("icon_currency/gem") { Size = 76 });
        communityReward.Add(new Label($"{PlayerAuthService.CommunityGiftGems}", TextStyle.Title with { Size = 52 }));
        communityReward.Add(new Label(Text(LocalizeConstant.COMMUNITY_GIFT), TextStyle.Message with { Color = Palette.Secondary }));
        return new ModalPanel(Text(LocalizeConstant.COMMUNITY))
        {
            HasCloseButton = true,
            Padding = (ModalPanel.SidePadding, 96, ModalPanel.SidePadding, 44),
            Gap = 24,
            Children =
            [
                new Box
                {
                    Height = 500,
                    CornerRadius = 36,
                    Clips = true,
                    Children =
                    [
                        new Picture("backgrounds/bg10") { Fit = PictureFit.Cover, Anchor = Anchor.Fill },
                        new FigureView("heroes/hero_102")
                        {
                            HasShadow = true,
                            Anchor = Anchor.BottomLeft,
                            Height = 370,
                            Margin = (10, 0, 0, 60),
                        },
                        new FigureView("heroes/hero_105")
                        {
                            HasShadow = true,
                            Anchor = Anchor.BottomRight,
                            Height = 300,
                            Margin = (0, 0, 20, 60),
                        },
                        new Picture("icon_menu/community") { Size = 220, Anchor = Anchor.Bottom, Margin = (0, 0, 0, 12) },
                    ],
                },
                new Label(Text(LocalizeConstant.COMMUNITY_INVITE), TextStyle.Title) { Align = TextAlign.Center },
                new Label(Text(LocalizeConstant.COMMUNITY_DES), TextStyle.Message with { Color = Palette.Secondary })
                {
                    Align = TextAlign.Center,
                    Wraps = true,
                },
                communityReward,
                new MainButton(ButtonStyle.Green, Text(LocalizeConstant.COMMUNITY_JOIN))
                {
                    Anchor = Anchor.Top,
                    Width = 690,
                    MaxWidth = 690,
                    Clicked = OnClickJoin,
                },
            ],
        };
    }

    private void SetCommunityReward() => communityReward.Active = !PlayerService.PlayerAuthService.IsGetCommunityGift();

    private void OnClickJoin()
    {
        if (!PlayerService.PlayerAuthService.IsGetCommunityGift())
        {
            UIService.ShowResult(PlayerService.PlayerAuthService.GetCommunityGift());
            WorldMessenger.Pub(default(OnClickCommunity));
        }

        WebPages.OpenCommunity();
        UIService.CloseModal(this);
    }
}
