using UI.Model.FuseEnhance;

namespace Game.Tests.Growth;

public sealed class FuseEnhanceTests : IDisposable
{
    private static readonly ResourceItem Made = new(ResourceType.gear_weapon, 9, 2);

    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void What_was_fused_stands_beside_what_became_of_it_and_one_tap_closes()
    {
        Open(new List<ResourceItem> { Made }, false);
        var cells = Find<ModuleUiItemReward>();
        Assert.Equal([("ui/card_uncommon", "#max"), ("ui/card_rare", "x2")],
            cells.Select(static cell => (cell.CardBackground, cell.Amount.Text.ToString())));
        stage.Tap("#ok");
        stage.Seconds(1);
        Assert.Equal(0, UIController.Modals.Count);
    }

    [Fact]
    public void Levels_come_on_a_second_page_that_no_hasty_tap_skips()
    {
        Open(new List<ResourceItem> { Made }, true, new List<EnhanceMessage> { new(Made, 24, 27), new(Made, 1, 4) });
        stage.Tap("#ok");
        stage.Tap("#ok");
        stage.Seconds(1);
        Assert.Equal(1, UIController.Modals.Count);
        Assert.Equal(["24", "27", "1", "4"],
            Find<UIFuseEnhanceItem>().SelectMany(static row => row.Children.OfType<NumberLabel>())
                .Select(static text => text.Text.ToString()));
        stage.Tap("#ok");
        stage.Seconds(1);
        Assert.Equal(0, UIController.Modals.Count);
    }

    private static List<T> Find<T>()
        where T : Node
    {
        List<T> found = [];
        Collect(UIController.Modals);
        return found;

        void Collect(SceneObject below)
        {
            if (below is T node && node.IsActive)
            {
                found.Add(node);
            }

            foreach (var child in below.Children)
            {
                Collect(child);
            }
        }
    }

    private void Open(params object[] args)
    {
        UIController.Modals.Push(ModalType.modal_fuse_enhance, closeWhenClickOnBackdrop: false, args: args).Forget();
        stage.Seconds(1);
    }
}
