using UI.Model.FuseEnhance;

namespace Game.Tests.Growth;

public sealed class FuseEnhanceTests : IDisposable
{
    private static readonly ResourceItem FusedItem = new(ResourceType.gear_weapon, 9, 2);

    private readonly TestHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_modal_shows_the_used_and_the_new_item_and_closes_with_one_click()
    {
        Open(new List<ResourceItem> { FusedItem }, false);
        var cells = Find<ModuleUiItemReward>();
        Assert.Equal([("ui/card_uncommon", "#max"), ("ui/card_rare", "x2")],
            cells.Select(static cell => (cell.CardBackground, cell.Amount.Text.ToString())));
        host.Click("#ok");
        host.RunSeconds(1);
        Assert.Equal(0, UIController.Modals.Count);
    }

    [Fact]
    public void Gained_levels_are_on_a_second_page_that_a_double_click_does_not_skip()
    {
        Open(new List<ResourceItem> { FusedItem }, true, new List<EnhanceMessage> { new(FusedItem, 24, 27), new(FusedItem, 1, 4) });
        host.Click("#ok");
        host.Click("#ok");
        host.RunSeconds(1);
        Assert.Equal(1, UIController.Modals.Count);
        Assert.Equal(["24", "27", "1", "4"],
            Find<UIFuseEnhanceItem>().SelectMany(static row => row.Children.OfType<NumberLabel>())
                .Select(static text => text.Text.ToString()));
        host.Click("#ok");
        host.RunSeconds(1);
        Assert.Equal(0, UIController.Modals.Count);
    }

    private static List<T> Find<T>()
        where T : Node
    {
        List<T> found = [];
        Collect(UIController.Modals);
        return found;

        void Collect(SceneObject parent)
        {
            if (parent is T node && node.IsActive)
            {
                found.Add(node);
            }

            foreach (var child in parent.Children)
            {
                Collect(child);
            }
        }
    }

    private void Open(params object[] args)
    {
        UIController.Modals.Push(ModalType.modal_fuse_enhance, closeWhenClickOnBackdrop: false, args: args).Forget();
        host.RunSeconds(1);
    }
}
