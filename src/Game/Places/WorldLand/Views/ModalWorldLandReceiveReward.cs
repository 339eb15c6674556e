using SkiaSharp;
using Sound;

[assembly: ModalView<WorldLand.ModalWorldLandReceiveReward>(ModalType.modal_world_reward_receive, IsQueued = true)]

namespace WorldLand;

/// <summary>Shows the soul that was collected from the lands, and the world experience that it brought.</summary>
public sealed class ModalWorldLandReceiveReward : Modal
{
    private static readonly SKColor GlowColor = new(0xFF8FA6FF);

    public override IReadOnlyList<Sample> Samples =>
    [
        new("harvest", MakeResult(4200, 420)),
        new("little", MakeResult(6, 0)),
    ];

    protected override Transition EnterTransition => Transition.FadeIn;

    /// <summary>Shows the result of collecting soul, and on top of that the rewards of new world levels.</summary>
    public static async Task Show(ResultCode result)
    {
        if (result is not WorldLandRewardMessage collected)
        {
            UIService.ShowResult(result);
            return;
        }

        await UIService.OpenModalAsync(ModalType.modal_world_reward_receive, args: collected);
        UIService.ShowRewards(collected.LevelRewards, checkCondition: true, useActivity: false);
    }

    public override void DidPushEnter() => Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.congratulation));

    protected override Node Build()
    {
        var message = Args is [WorldLandRewardMessage result] ? result : MakeResult(0, 0);
        var amount = new NumberLabel(TextStyle.Title with { Size = 92 }) { Anchor = Anchor.Middle };
        amount.Set(message.Reward.ResourceBigNumber);
        return new ResultPanel(Text(LocalizeConstant.LAND_HARVEST), Hues.WorldLand)
        {
            Children =
            [
                new Column
                {
                    Anchor = Anchor.Top,
                    Margin = (0, 560, 0, 0),
                    Gap = 36,
                    Align = Anchor.Top,
                    Children =
                    [
                        new GlowingIcon(LoadSpriteService.LoadCurrencyIcon(MoneyType.soul), GlowColor, 320),
                        amount,
                        new Row
                        {
                            Height = 96,
                            Background = "ui/pill",
                            Padding = (40, 0, 40, 4),
                            Gap = 24,
                            Active = message.ExpReceive > 0,
                            Children =
                            [
                                new Label(Text(LocalizeConstant.WORLD_EXP), TextStyle.Heading),
                                new Label(
                                    $"+{new BigNumber(UnitType.normal, message.ExpReceive)}",
                                    TextStyle.Title with { Color = Palette.Good }),
                            ],
                        },
                    ],
                },
            ],
        };
    }

    private static WorldLandRewardMessage MakeResult(int soul, int exp) =>
        new(new ResourceItem(ResourceType.money, (int)MoneyType.soul, soul), exp, []);
}
