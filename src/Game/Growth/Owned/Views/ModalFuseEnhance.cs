using SkiaSharp;
using UI.Model.FuseEnhance;

[assembly: ModalView<ModalFuseEnhance>(ModalType.modal_fuse_enhance, IsQueued = true)]

namespace UI.Model.FuseEnhance;

/// <summary>Shows what was fused into what, and then, on a second page, which items gained levels.</summary>
/// <remarks>Arguments: the new items, whether there is a second page, and its <see cref="EnhanceMessage"/>s.</remarks>
public sealed class ModalFuseEnhance : Modal
{
    private const float PageTurnTime = 0.25f;

    private readonly ModuleShowItemRewards fuseShowBaseItems = new() { CellSize = 176, Gap = 32 };
    private readonly ModuleShowItemRewards fuseShowFusedItems = new() { CellSize = 226, Gap = 32 };
    private readonly RecyclingList<UIFuseEnhanceItem> enhanceItems;
    private readonly Box fuseObject = new();
    private readonly Box enhanceObject = new() { Active = false };
    private IReadOnlyList<EnhanceMessage> enhanceMessages = [];

    public ModalFuseEnhance() =>
        enhanceItems = new(static () => new UIFuseEnhanceItem(), (row, index) => row.InitData(enhanceMessages[index]))
        {
            ItemHeight = 152,
            Gap = 16,
        };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("one", MakeFusedItems(1), false),
        new("some", MakeFusedItems(3), false),
        new("many", MakeFusedItems(20), false),
        new("levels", MakeFusedItems(1), true, MakeEnhancedItems(5)) { Prepare = static () => OpenSecondPageLater().Forget(), Seconds = 2 },
        new("many levels", MakeFusedItems(1), true, MakeEnhancedItems(28))
        {
            Prepare = static () => OpenSecondPageLater().Forget(),
            Seconds = 2,
        },
    ];

    protected override Transition EnterTransition => Transition.FadeIn;

    public override void Initialize(object[] args)
    {
        if (args is [IReadOnlyList<ResourceItem> fuseItems, ..])
        {
            ShowFuse(fuseItems);
        }

        enhanceMessages = args is [_, true, IReadOnlyList<EnhanceMessage> messages] ? messages : [];
    }

    protected override Node Build()
    {
        fuseObject.Add(MakeTitle(LocalizeConstant.FUSED));
        fuseObject.Add(MakePage(
            MakeCaption(LocalizeConstant.FUSED_FROM),
            new ScrollView { FadesEdges = true, Content = fuseShowBaseItems },
            new Picture("ui/arrow") { Size = 120, Rotation = 90, Anchor = Anchor.Middle },
            MakeCaption(LocalizeConstant.FUSED_TO),
            new ScrollView { FadesEdges = true, Content = fuseShowFusedItems }));
        enhanceObject.Add(MakeTitle(LocalizeConstant.ENHANCED));
        enhanceObject.Add(MakePage(new ScrollView { FadesEdges = true, Content = enhanceItems }));
        return new Box
        {
            Anchor = Anchor.Fill,
            PaletteSwap = Hues.GetPaletteSwap(Hues.Items),
            Children =
            [
                new RayBackground(Hues.Items),
                fuseObject,
                enhanceObject,
                new MainButton(ButtonStyle.Green, Text(LocalizeConstant.OK))
                {
                    Width = 540,
                    Anchor = Anchor.Bottom,
                    Margin = (0, 0, 0, 300),
                    Clicked = OnClickOk,
                },
            ],
        };
    }

    private static Banner MakeTitle(string key) => new(Text(key), Hues.Items) { Anchor = Anchor.FillTop, Margin = (0, 168, 0, 0) };

    private static Column MakePage(params Node[] content) => new()
    {
        Padding = (90, 460, 90, 460),
        Gap = 34,
        Align = Anchor.FillWidth,
        Children = content,
    };

    private static Label MakeCaption(string key) =>
        new(Text(key), TextStyle.Message with { Color = SKColors.White, Outline = 0.11f }) { Align = TextAlign.Center };

    private static ResourceItem[] MakeFusedItems(int count) =>
        [.. Enumerable.Range(0, count).Select(static i => new ResourceItem(ResourceType.gear_weapon, 28 - (i * 5 % 27), 1))];

    private static EnhanceMessage[] MakeEnhancedItems(int count) =>
        [.. MakeFusedItems(count).Select(static (item, i) => new EnhanceMessage(item, (i * 17) + 1, (i * 19) + 4))];

    private static async Task OpenSecondPageLater()
    {
        await GameTask.Delay(1);
        (UIController.Modals.Current as ModalFuseEnhance)?.OnClickOk();
    }

    private void ShowFuse(IReadOnlyList<ResourceItem> fuseItems)
    {
        // An item is fused from copies of the item with the next lower id.
        fuseShowBaseItems.InitData(
            [.. fuseItems.Select(static fused => fused with { ResourceId = fused.ResourceId - 1, ResourceData = 0 })], isShowPreview: true);
        fuseShowFusedItems.InitData(fuseItems, isShowPreview: true);
        foreach (var item in fuseShowBaseItems.Items)
        {
            item.Amount.Set(Text(LocalizeConstant.MAX));
        }

        fuseShowBaseItems.PopIn();
        fuseShowFusedItems.PopIn(after: 0.4f);
    }

    private void OnClickOk()
    {
        if (enhanceMessages.Count == 0 || enhanceObject.Active)
        {
            UIService.CloseModal(this);
            return;
        }

        // A second click during the transition to the second page must not close the modal.
        if (enhanceItems.Count > 0)
        {
            return;
        }

        enhanceItems.Count = enhanceMessages.Count;
        fuseObject.Animate().ScaleTo(0, PageTurnTime, Ease.In).Then(() =>
        {
            fuseObject.Active = false;
            enhanceObject.Active = true;
            enhanceObject.Scale = Vector2.Zero;
            enhanceObject.Animate().ScaleTo(1, PageTurnTime, Ease.Back);
        });
    }
}
