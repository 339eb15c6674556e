using System.Numerics;
using Xunit;

namespace Engine.Tests;

public class ContactTests
{
    [Fact]
    public void Both_sides_hear_when_they_meet_still_touch_and_part()
    {
        using var stage = new Stage();
        var enemy = Make(stage, "foe", 3, layer: 1, mask: 2);
        var other = Make(stage, "other", 3, layer: 4, mask: 4);
        var shot = Make(stage, "shot", 0, layer: 2, mask: 1);
        shot.Add(new Mover(25));

        stage.Frames(4, Clock.Step);
        Assert.Empty(stage.Take());
        stage.Frames(1, Clock.Step);
        Assert.Equal("shot+foe foe+shot", stage.Take());
        stage.Frames(2, Clock.Step);
        Assert.Equal("shot=foe foe=shot shot=foe foe=shot", stage.Take());
        stage.Frames(1, Clock.Step);
        Assert.Equal("shot-foe foe-shot", stage.Take());
        Assert.True(enemy.IsActive && other.IsActive);
    }

    [Fact]
    public void An_area_that_is_switched_on_meets_who_stands_there_and_lets_go_when_either_ends()
    {
        using var stage = new Stage();
        var one = Make(stage, "one", 0);
        var two = Make(stage, "two", 0.2f, mask: 0b10);
        var area = new SceneObject("area")
        {
            Active = false,
            Components = [new Ear(stage.Done), new CircleCollider { Radius = 2, Layer = 0b10, Mask = 1 }],
        };
        stage.Root.Add(area);
        stage.Frames(2, Clock.Step);
        Assert.Empty(stage.Take());

        area.Active = true;
        stage.Frames(1, Clock.Step);
        Assert.Equal("area+one one+area area+two two+area", stage.Take());
        one.Active = false;
        Assert.Equal("area-one one-area", stage.Take());
        two.Destroy();
        Assert.Equal("area-two", stage.Take());

        one.Active = true;
        area.Active = false;
        area.Active = true;
        stage.Frames(1, Clock.Step);
        Assert.Equal("area+one one+area", stage.Take());
    }

    /// <summary>
    /// Whatever listeners do to the objects, the end of a contact is only reported after its beginning, and only once.
    /// </summary>
    [Fact]
    public void Who_hears_of_a_contact_may_switch_off_destroy_and_make_others()
    {
        for (var seed = 0; seed < 300; seed++)
        {
            using var stage = new Stage();
            var chance = new Random(seed);
            var all = new List<SceneObject>();
            var met = new HashSet<string>();
            for (var i = 0; i < 12; i++)
            {
                Spawn();
            }

            for (var frame = 0; frame < 30; frame++)
            {
                foreach (var one in all.Where(one => one.IsAlive && chance.Next(6) == 0))
                {
                    one.Position = new Vector2(chance.Next(6), 0);
                    one.Active = true;
                }

                stage.Frames(1, Clock.Step);
            }

            void Spawn()
            {
                var made = stage.Root.Add(new SceneObject($"{all.Count}") { Position = new Vector2(chance.Next(6), 0) });
                made.Add(new Ear([])
                {
                    React = what =>
                    {
                        var fits = what.Replace('=', '+').Replace('-', '+') is var pair && what.Contains('+')
                            ? met.Add(pair)
                            : what.Contains('-') ? met.Remove(pair) : met.Contains(pair);
                        Assert.True(fits, $"seed {seed}: {what}");
                        Meddle();
                    },
                });
                made.Add(new BoxCollider { Size = new Vector2(1.5f, 1) });
                all.Add(made);
            }

            void Meddle()
            {
                var one = all[chance.Next(all.Count)];
                switch (chance.Next(12))
                {
                    case 0 or 1:
                        one.Active = !one.Active;
                        break;
                    case 2:
                        one.Destroy();
                        met.RemoveWhere(pair => pair.StartsWith(one.Name + "+", StringComparison.Ordinal));
                        break;
                    case 3 when all.Count < 30:
                        Spawn();
                        break;
                }
            }
        }
    }

    [Theory]
    [InlineData(0, 0, "shot+foe foe+shot")]
    [InlineData(0, 2, "")]
    [InlineData(float.NaN, 0, "shot+foe foe+shot")]
    public void However_fast_a_shot_flies_it_hits_what_is_in_its_way(float lostX, float height, string expected)
    {
        using var stage = new Stage();
        Make(stage, "lost", lostX, mask: 0);
        Make(stage, "foe", 2);
        var shot = Make(stage, "shot", 0);
        shot.Position = new Vector2(0, -height);
        shot.Add(new Mover(200));
        stage.Frames(2, Clock.Step);
        Assert.StartsWith(expected, stage.Take());
    }

    private static SceneObject Make(Stage stage, string name, float x, uint layer = 1, uint mask = uint.MaxValue)
    {
        var made = stage.Root.Add(new SceneObject(name) { Position = new Vector2(x, 0) });
        made.Add(new Ear(stage.Done));
        made.Add(new BoxCollider { Size = Vector2.One, Layer = layer, Mask = mask });
        return made;
    }

    private sealed class Ear(List<string> heard) : Component, IContactEnter, IContactStay, IContactExit
    {
        public Action<string>? React { get; init; }

        public void ContactEnter(Collider own, Collider other) => Say($"{own.Object.Name}+{other.Object.Name}");

        public void ContactStay(Collider own, Collider other) => Say($"{own.Object.Name}={other.Object.Name}");

        public void ContactExit(Collider own, Collider other) => Say($"{own.Object.Name}-{other.Object.Name}");

        private void Say(string what)
        {
            heard.Add(what);
            React?.Invoke(what);
        }
    }
}
