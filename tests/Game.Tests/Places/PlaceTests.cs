using Authentication;

namespace Game.Tests.Places;

public sealed class PlaceTests
{
    [Theory]
    [InlineData(ModalType.modal_mini_game)]
    [InlineData(ModalType.modal_mine)]
    [InlineData(ModalType.modal_zodiac_main)]
    public void What_fills_the_window_stays_open_when_its_scenery_is_tapped(ModalType place)
    {
        foreach (var (width, height) in new[] { (90, 160), (50, 134), (200, 96) })
        {
            using var folder = new TempFolder();
            var options = new GameOptions { DataFolder = folder, ContentFolder = ContentFolder.Find(), Seed = 1 };
            using var host = new PictureHost(
                options,
                static _ => Singleton.Of<PlayerSaveLoadService>().AuthCollection.SaveData(PlayerAuthHelper.CreateNewPlayerAuth()),
                width, height);
            UIController.Modals.Push(place).Forget();
            host.Seconds(1);
            var seen = host.Game.Canvas.Visible;
            host.Tap(new Vector2(seen.Left + 20, seen.Bottom - 20));
            host.Tap(new Vector2(seen.Right - 20, seen.Top + 300));
            host.Seconds(1);
            Assert.Equal((place, 1), (UIController.Modals.CurrentKey, UIController.Modals.Count));
        }
    }
}
