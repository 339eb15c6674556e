/*
 * Initialize hands the rewards to one grid, which Build places in a scroll view inside a panel.
 * Once the modal has entered, the view is moved to its start.
 */
using Sound;
using UI.Model.ShowRewards;

[assembly: ModalView<ModalShowPreviewReward>(ModalType.modal_preview_rewards)]

namespace UI.Model.ShowRewards;

/// <summary>Shows rewards that the player could win.</summary>
public sealed class ModalShowPreviewReward : Modal
{
    private readonly ModuleShowItemRewards moduleShowItemRewards = new() { CellSize = 150, Margin = (0, 20) };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("few", MakeRewards(3)),
        new("many", MakeRewards(48)),
    ];

    public override void Initialize(object[] args)
    {
        // Without a single list as argument the grid is left as it is, but the sound still plays.
        if (args is [IReadOnlyList<ResourceItem> rewards])
        {
            moduleShowItemRewards.InitData(rewards, isShowPreview: false);
        }

        Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.congratulation));
    }

    /// <summary>
    /// Relies on Build having put the grid inside a ScrollView; FindUp looks for it among the
    /// ancestors.
    /// </summary>
    public override void DidPushEnter() => moduleShowItemRewards.FindUp<ScrollView>()!.ScrollTo(Vector2.Zero, 0);

    protected override Node Build() => new ModalPanel(Text(LocalizeConstant.REWARDS))
    {
        TitleIcon = "icon_menu/gift",
        HasCloseButton = true,
        MaxHeight = 1400 + (Board.ExtraHeight * 2),
        Children = [new ScrollView { FadesEdges = true, Content = moduleShowItemRewards }],
    };

    /// <summary>
    /// The ids cycle through 0, 1 and 2 while amounts grow by 20, so the fourth reward has id 0 and
    /// amount 80.
    /// </summary>
    private static List<ResourceItem> MakeRewards(int count) =>
        [.. Enumerable.Range(0, count).Select(static i => new ResourceItem(ResourceType.money, i % 3, 20 * (i + 1)))];
}
