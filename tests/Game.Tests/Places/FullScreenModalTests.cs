using Authentication;

namespace Game.Tests.Places;

public sealed class FullScreenModalTests
{
    [Theory]
    [InlineData(ModalType.modal_mini_game)]
    [InlineData(ModalType.modal_mine)]
    [InlineData(ModalType.modal_zodiac_main)]
    public void Full_screen_modals_stay_open_when_their_background_is_clicked(ModalType modal)
    {
        foreach (var (width, height) in new[] { (90, 160), (50, 134), (200, 96) })
        {
            using var folder = new TempFolder();
            var options = new GameOptions { DataFolder = folder, ContentFolder = ContentFolder.Find(), Seed = 1 };
            using var host = new PictureHost(
                options,
                static _ => Singleton.Of<PlayerSaveLoadService>().AuthCollection.SaveData(PlayerAuthHelper.CreateNewPlayerAuth()),
                width, height);
            UIController.Modals.Push(modal).Forget();
            host.RunSeconds(1);
            var visibleArea = host.Game.Canvas.VisibleArea;
            host.Click(new Vector2(visibleArea.Left + 20, visibleArea.Bottom - 20));
            host.Click(new Vector2(visibleArea.Right - 20, visibleArea.Top + 300));
            host.RunSeconds(1);
            Assert.Equal((modal, 1), (UIController.Modals.CurrentKey, UIController.Modals.Count));
        }
    }
}
