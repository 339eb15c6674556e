/*
 * Shows what a cleared floor gave, and serves as the base for ModalMiniGameAutoRewards. Build
 * splits Rewards in two with FindTool: tools are summed up in three fixed boxes, and all else goes
 * to itemRewards. The virtual members supply the texts, the rewards and the floor label, so a
 * subclass can change the content and keep the layout. By default the floor label subtracts one,
 * because the service has already moved on to the next floor when this is shown.
 */
using MiniGame;
using MiniGame.Message;
using Sound;

[assembly: ModalView<ModalMinigameClearFloor>(ModalType.modal_mini_game_clear_floor, IsQueued = true)]

namespace MiniGame;

/// <summary>Shows all rewards of a floor that was cleared. When it closes, the next floor is shown.</summary>
public class ModalMinigameClearFloor : Modal
{
    /// <summary>
    /// Sets which rewards count as tools and the order of their boxes from left to right.
    /// </summary>
    private static readonly MoneyType[] Tools =
        [MoneyType.mini_game_torch, MoneyType.mini_game_magic_wand, MoneyType.mini_game_light_sphere];

    private readonly ModuleShowItemRewards itemRewards = new() { CellSize = 168 };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("floor") { Prepare = static () => ClearFloors(1) },
    ];

    protected override Transition EnterTransition => Transition.FadeIn;

    protected virtual string Title => Text(LocalizeConstant.CLEAR);

    /// <summary>The text of the button that closes the modal.</summary>
    protected virtual string ButtonText => Text(LocalizeConstant.NEXT_FLOOR);

    /// <summary>
    /// Read anew by Initialize, Build and each tool box, so an override should give the same list
    /// every time while the modal is open.
    /// </summary>
    protected virtual IReadOnlyList<ResourceItem> Rewards => PlayerService.MiniGameService.ClaimedRewards;

    public override void Initialize(object[] args)
    {
        // A result without rewards opens silently.
        if (Rewards.Count > 0)
        {
            Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.congratulation));
        }
    }

    /// <summary>
    /// The button only closes the modal. The message goes out from here, so that listeners move on
    /// to the next floor after the view has gone.
    /// </summary>
    public override void DidPopExit() => WorldMessenger.Pub(default(MiniGameNextStage));

    /// <summary>Prepares a sample: clears a number of floors.</summary>
    protected static void ClearFloors(int floors)
    {
        var service = PlayerService.MiniGameService;
        PlayerService.MoneyService.SetMoney(MoneyType.mini_game_torch, new BigNumber(UnitType.normal, 999));
        // The target is fixed before the first web is opened: from floor 3 with floors = 2, the
        // loop opens the first closed web again and again until the service reports floor 5.
        for (var targetFloor = service.GetFloor() + floors; service.GetFloor() < targetFloor;)
        {
            service.OnClickWeb(Array2DIndex.All.First(index => !service.IsOpenWeb(index)), out _, out _);
        }
    }

    /// <summary>Makes the label that names the floor.</summary>
    protected virtual Node MakeFloorLabel() =>
        new Label(Text(LocalizeConstant.FLOOR_X, PlayerService.MiniGameService.GetFloor() - 1), TextStyle.Title);

    protected override Node Build()
    {
        // Must come before the panel is built, since the heading below reads itemRewards.Items to
        // decide whether it is shown. Tools are left out here, or they would appear twice.
        itemRewards.InitData([.. Rewards.Where(static item => FindTool(item) is null)], isShowPreview: true);
        itemRewards.PopIn(after: 0.2f);
        // Counts tools as well. A floor that gave only torches therefore has the hero, the
        // confetti and the tool boxes, but no rewards heading.
        var hasRewards = Rewards.Count > 0;
        return new ResultPanel(Title, Hues.MiniGame, hint: "")
        {
            Children =
            [
                .. hasRewards ? (Node[])[new CelebratingHero()] : [],
                new Column
                {
                    Anchor = Anchor.FillTop,
                    Margin = (60, hasRewards ? CelebratingHero.BottomY + 50 : 450, 60, 0),
                    Gap = 34,
                    Align = Anchor.Middle,
                    Children =
                    [
                        MakeFloorLabel(),
                        new Row { Gap = 20, Align = Anchor.Middle, Active = hasRewards, Children = [.. Tools.Select(MakeToolRow)] },
                        new Label(Text(LocalizeConstant.REWARDS), TextStyle.Heading)
                        {
                            Color = Palette.Gold,
                            Active = itemRewards.Items.Count > 0,
                        },
                        itemRewards,
                    ],
                },
                new MainButton(ButtonStyle.Green, ButtonText)
                {
                    Width = 540,
                    Anchor = Anchor.Bottom,
                    Margin = (0, 0, 0, 210),
                    Clicked = () => UIService.CloseModal(this),
                },
                new Confetti { Active = hasRewards },
            ],
        };
    }

    /// <summary>
    /// The type is checked before the id, because an id of another resource type may equal the
    /// number of a tool. Null means that the item is no tool.
    /// </summary>
    private static MoneyType? FindTool(ResourceItem item) =>
        item.ResourceType == ResourceType.money && Tools.Contains((MoneyType)item.ResourceId) ? (MoneyType)item.ResourceId : null;

    private Row MakeToolRow(MoneyType tool)
    {
        // Adds up separate entries of the same tool, so 5 and 4 torches show as +9. With no entry
        // the sum is 0, and the box stays in place but paler.
        var count = Rewards.Where(item => FindTool(item) == tool).Sum(static item => item.ResourceBigNumber.GetValueInDouble());
        return new Row
        {
            Width = 260,
            Height = 96,
            Padding = (20, 0, 26, 0),
            Background = "ui/well",
            Children =
            [
                new Picture(LoadSpriteService.LoadCurrencyIcon(tool)) { Size = 72, Alpha = count > 0 ? 1 : 0.6f },
                new Label(count > 0 ? $"+{count:0}" : "0", TextStyle.Title)
                {
                    Grow = 1,
                    Align = TextAlign.Right,
                    Color = count > 0 ? Palette.Good : Palette.Secondary,
                },
            ],
        };
    }
}
