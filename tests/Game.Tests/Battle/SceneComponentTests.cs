using global::Utils;

namespace Game.Tests.Battle;

public sealed class SceneComponentTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly Engine.Game game;

    public SceneComponentTests() => game = host.Game;

    [Fact]
    public void Edge_colliders_lie_just_outside_of_the_view()
    {
        var walls = game.Scene.Root.Add(new SceneObject { Position = new Vector2(100, 100), Components = [new ScreenEdgeCollider()] });
        game.RunFrame(0.01);
        game.RunFrame(0.01);
        var visibleArea = game.Canvas.VisibleArea;
        var topLeft = game.World.FromCanvas(new Vector2(visibleArea.Left, visibleArea.Top));
        var bottomRight = game.World.FromCanvas(new Vector2(visibleArea.Right, visibleArea.Bottom));
        AssertWall("TopCollider", new Vector2(topLeft.X, topLeft.Y - 4), new Vector2(bottomRight.X, topLeft.Y));
        AssertWall("BottomCollider", new Vector2(topLeft.X, bottomRight.Y), new Vector2(bottomRight.X, bottomRight.Y + 4));
        AssertWall("RightCollider", new Vector2(bottomRight.X, topLeft.Y), new Vector2(bottomRight.X + 4, bottomRight.Y));
        AssertWall("LeftCollider", new Vector2(topLeft.X - 4, topLeft.Y), new Vector2(topLeft.X, bottomRight.Y));

        void AssertWall(string name, Vector2 corner, Vector2 oppositeCorner)
        {
            var wall = Assert.Single(walls.Children, wall => wall.Name == name);
            var halfSize = wall.Get<BoxCollider>()!.Size / 2;
            Assert.True(Vector2.Distance(corner, wall.WorldPosition - halfSize) < 0.01f);
            Assert.True(Vector2.Distance(oppositeCorner, wall.WorldPosition + halfSize) < 0.01f);
        }
    }

    [Theory]
    [InlineData(-2.5f)]
    [InlineData(2.5f)]
    public void Objects_are_sorted_by_height_when_created_and_half_a_second_later(float height)
    {
        var figure = new FigureVisual("heroes/hero_101");
        var item = game.Scene.Root.Add(new SceneObject { Position = new Vector2(0, height), Components = [figure, new SortLayer()] });
        Assert.Equal(2500, figure.Order);
        item.Position = new Vector2(0, 1);
        for (var i = 0; i < 60; i++)
        {
            game.RunFrame(0.01);
        }

        Assert.Equal(1000, figure.Order);
    }

    public void Dispose() => host.Dispose();
}
