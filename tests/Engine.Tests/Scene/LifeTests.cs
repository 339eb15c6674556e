/*
 * Checks the order in which components are created, enabled, started, updated, disabled and
 * destroyed, also when callbacks change the tree. Witness components report each call as text such
 * as a:created, either to the list that stage.Take returns or to an OrderlyLife that checks the
 * sequence. Their React hook lets a test act from within a callback. An exception in a callback
 * doesn't reach the caller but ends up in stage.TakeErrors, so tests have to look there.
 */
using Xunit;

namespace Engine.Tests;

public class LifeTests
{
    [Fact]
    public void A_tree_is_created_from_the_top_then_enabled_then_started_in_the_next_frame()
    {
        using var stage = new Stage();
        var tree = new SceneObject("a")
        {
            Components = [new Witness("a", stage.Done.Add)],
            Children = [new SceneObject("b") { Components = [new Witness("b", stage.Done.Add)] }],
        };
        // A tree outside the stage gets no calls; they begin when it is added to the live root.
        Assert.Empty(stage.Take());

        stage.Root.Add(tree);
        Assert.Equal("a:created b:created a:enabled b:enabled", stage.Take());

        stage.Game.Frame(0.02);
        Assert.Equal("a:started b:started a:step b:step a:update b:update a:late b:late", stage.Take());

        tree.Active = false;
        // This frame adds nothing to the log, as the whole tree is off.
        stage.Game.Frame(0.02);
        tree.Active = true;
        Assert.Equal("b:disabled a:disabled a:enabled b:enabled", stage.Take());

        // Too short for a physics step, so no step is expected. Started is missing as well,
        // because it comes once in a life and not after each enabling.
        stage.Game.Frame(0.001);
        tree.Destroy();
        Assert.Equal("a:update b:update a:late b:late b:disabled a:disabled b:destroyed a:destroyed", stage.Take());
    }

    [Theory]
    [InlineData("started")]
    [InlineData("step")]
    [InlineData("update")]
    [InlineData("late")]
    public void Who_is_made_in_one_frame_starts_in_the_next(string moment)
    {
        using var stage = new Stage();
        stage.Root.Add(new Witness("parent")
        {
            React = (parent, what) =>
            {
                // The frame check limits this to the first frame; otherwise the parent's step,
                // update and late calls in the second frame would add another child.
                if (what == moment && stage.Game.Clock.Frame == 1)
                {
                    parent.Object.Add(new SceneObject { Components = [new Witness("child", stage.Done.Add)] });
                }
            },
        });

        stage.Game.Frame(0.02);
        Assert.Equal("child:created child:enabled", stage.Take());
        stage.Game.Frame(0.02);
        Assert.Equal("child:started child:step child:update child:late", stage.Take());
    }

    /// <summary>
    /// Objects enable, disable, move, destroy and create each other in all of their callbacks. Whatever they do, the
    /// callbacks of each object come in the right order, and those objects are active whose switches say so.
    /// </summary>
    [Fact]
    public void Any_change_may_be_made_from_within_any_call()
    {
        for (var seed = 0; seed < 1000; seed++)
        {
            using var stage = new Stage();
            var chance = new Random(seed);
            var all = new List<SceneObject>();
            // Caps the Meddle calls per seed, since changes cause callbacks that cause further
            // changes. A call uses up one even if it then does nothing; about a third of the 120
            // go on to pick a change.
            var left = 120;

            void Meddle()
            {
                if (left-- <= 0 || chance.Next(3) > 0)
                {
                    return;
                }

                // The list keeps destroyed and detached objects, so either pick may be one, and
                // both may be the same object. The guards below sort out what a case can't take.
                var one = all[chance.Next(all.Count)];
                var other = all[chance.Next(all.Count)];
                switch (chance.Next(7))
                {
                    case 0 or 1:
                        one.Active = !one.Active;
                        break;
                    case 2:
                        one.Destroy();
                        break;
                    // Keeps the tree free of cycles: an object can't go below itself or one of its
                    // descendants.
                    case 3 when one.IsAlive && other.IsAlive && !IsBelow(one, other):
                        one.Add(other, chance.Next(3));
                        break;
                    case 4 when one.IsAlive:
                        one.Add(Make());
                        break;
                    case 5:
                        one.Parent?.Remove(one);
                        break;
                    case 6 when one.Components.Count > 0:
                        one.Components[0].On = !one.Components[0].On;
                        break;
                }
            }

            SceneObject Make()
            {
                var made = new SceneObject($"{all.Count}");
                for (var i = 0; i < 2; i++)
                {
                    // One checker per component, since each goes through its own sequence.
                    var life = new OrderlyLife();
                    made.Add(new Witness(made.Name, life.Check) { React = (_, _) => Meddle() });
                }

                // Listed before the caller adds it to the tree, so that Meddle finds at least one
                // object when the first created call comes.
                all.Add(made);
                return made;
            }

            for (var i = 0; i < 8; i++)
            {
                // The first three go below the root. Later ones pick a random parent, which
                // earlier callbacks may have destroyed; then the root takes them.
                var parent = i < 3 ? stage.Root : all[chance.Next(all.Count)];
                (parent.IsAlive ? parent : stage.Root).Add(Make());
            }

            for (var frame = 0; frame < 6; frame++)
            {
                stage.Game.Frame(0.02);
                foreach (var one in all)
                {
                    Assert.True(one.IsActive == one.IsEnabled, $"seed {seed}: {one.Name}");
                    // A component runs only if its object is enabled and its own switch is on.
                    Assert.All(one.Components, part => Assert.Equal(one.IsEnabled && part.On, part.IsEnabled));
                }
            }

            // A failed check in OrderlyLife throws inside a callback and is caught there, so wrong
            // order shows up only here.
            Assert.Empty(stage.TakeErrors());
        }
    }

    [Fact]
    public void One_that_fails_is_told_once_and_keeps_nobody_else_from_living()
    {
        using var stage = new Stage();
        // Throws in its first call, created. The single error expected below shows that it gets no
        // further calls.
        stage.Root.Add(new Witness("bad") { React = (_, what) => throw new InvalidOperationException(what) });
        stage.Root.Add(new Witness("good", stage.Done.Add));

        stage.Frames(3, 0.001);
        Assert.Equal("good:created good:enabled good:started" + string.Concat(Enumerable.Repeat(" good:update good:late", 3)),
            stage.Take());
        Assert.Single(stage.TakeErrors());
    }

    private static bool IsBelow(SceneObject one, SceneObject other)
    {
        // Starts with the object itself, so an object counts as below itself.
        for (var up = one; up is not null; up = up.Parent)
        {
            if (up == other)
            {
                return true;
            }
        }

        return false;
    }

    private sealed class OrderlyLife
    {
        private string last = "";
        /// <summary>
        /// Stays true when the component is disabled, so a second start is refused after enabling
        /// again.
        /// </summary>
        private bool started;

        public void Check(string call)
        {
            var what = call[(call.IndexOf(':') + 1)..];
            // True after enabled, started, step, update or late, that is, between enabling and
            // disabling.
            var running = last is not ("" or "created" or "disabled" or "destroyed");
            // Created, enabled, disabled, enabled, started passes, since the start may wait for a
            // later enabling. An update straight after enabled fails unless the component was
            // started before.
            var fits = what switch
            {
                "created" => last == "",
                "enabled" => last is "created" or "disabled",
                "started" => running && !started,
                "disabled" => running,
                "destroyed" => last is "created" or "disabled",
                _ => running && started,
            };
            Assert.True(fits, $"{call} after {last}");
            started |= what == "started";
            last = what;
        }
    }
}
