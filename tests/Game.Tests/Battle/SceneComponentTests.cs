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
        var visible = game.Canvas.Visible;
        var from = game.World.FromCanvas(new Vector2(visible.Left, visible.Top));
        var to = game.World.FromCanvas(new Vector2(visible.Right, visible.Bottom));
        Check("TopCollider", new Vector2(from.X, from.Y - 4), new Vector2(to.X, from.Y));
        Check("BottomCollider", new Vector2(from.X, to.Y), new Vector2(to.X, to.Y + 4));
        Check("RightCollider", new Vector2(to.X, from.Y), new Vector2(to.X + 4, to.Y));
        Check("LeftCollider", new Vector2(from.X - 4, from.Y), new Vector2(from.X, to.Y));

        void Check(string name, Vector2 corner, Vector2 opposite)
        {
            var wall = Assert.Single(walls.Children, wall => wall.Name == name);
            var half = wall.Get<BoxCollider>()!.Size / 2;
            Assert.True(Vector2.Distance(corner, wall.WorldPosition - half) < 0.01f);
            Assert.True(Vector2.Distance(opposite, wall.WorldPosition + half) < 0.01f);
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
