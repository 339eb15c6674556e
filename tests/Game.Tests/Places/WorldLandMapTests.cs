using Authentication;
using Gameplay;
using SkiaSharp;
using WorldLand;

namespace Game.Tests.Places;

public sealed class WorldLandMapTests
{
    private const float BottomBarHeight = 292;

    [Theory]
    [InlineData(38, 64)]
    [InlineData(190, 103)]
    [InlineData(80, 240)]
    public void Lands_lie_inside_the_window_and_do_not_overlap(int width, int height)
    {
        using var folder = new TempFolder();
        var options = new GameOptions { DataFolder = folder, ContentFolder = ContentFolder.Find(), Seed = 1 };
        using var host = new PictureHost(
            options,
            static _ =>
            {
                Singleton.Of<PlayerSaveLoadService>().AuthCollection.SaveData(PlayerAuthHelper.CreateNewPlayerAuth());
                Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.world_land);
            },
            width, height);
        host.RunSeconds(2);

        var map = Assert.IsType<ScreenWorldLand>(UIController.Screens.Current).Map;
        var mapArea = host.Game.Canvas.VisibleArea;
        mapArea.Bottom -= BottomBarHeight;
        var landAreas = Enumerable.Range(1, 12).Select(id => AreaOf(map.FindLand(id)!)).ToList();
        Assert.All(landAreas, land => Assert.True(mapArea.Contains(land), $"{land} in {mapArea}"));
        Assert.All(landAreas, land => Assert.DoesNotContain(landAreas, other => other != land && other.IntersectsWith(land)));
    }

    private static SKRect AreaOf(LandElement land)
    {
        var (center, halfSize) = (land.Center, land.Extent / 2);
        return new SKRect(center.X - halfSize.X, center.Y - halfSize.Y, center.X + halfSize.X, center.Y + halfSize.Y);
    }
}
