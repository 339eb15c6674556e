/*
 * Checks the callback order of components through a life in the scene tree, in fixed sequences and
 * under random changes. CallRecorder passes each call first to its record delegate, which fills
 * host.Calls or feeds a CallOrderCheck, and then to OnCall, where a test can react. The host
 * catches what callbacks throw and keeps it for TakeErrors. TakeCalls returns the calls since it
 * was last used, so each expected text covers only the actions just before it.
 */
using Xunit;

namespace Engine.Tests;

public class LifecycleTests
{
    [Fact]
    public void Tree_is_created_then_enabled_then_started_in_the_next_frame()
    {
        using var host = new TestHost();
        var tree = new SceneObject("a")
        {
            Components = [new CallRecorder("a", host.Calls.Add)],
            Children = [new SceneObject("b") { Components = [new CallRecorder("b", host.Calls.Add)] }],
        };
        Assert.Empty(host.TakeCalls());

        // The whole tree is created before any of it is enabled, parents first in both rounds.
        host.Root.Add(tree);
        Assert.Equal("a:created b:created a:enabled b:enabled", host.TakeCalls());

        // Each phase runs through the whole tree before the next one begins, so a child's start
        // comes before its parent's first step.
        host.Game.RunFrame(0.02);
        Assert.Equal("a:started b:started a:step b:step a:update b:update a:late b:late", host.TakeCalls());

        tree.Active = false;
        host.Game.RunFrame(0.02);
        tree.Active = true;
        Assert.Equal("b:disabled a:disabled a:enabled b:enabled", host.TakeCalls());

        host.Game.RunFrame(0.001);
        // Taking down runs the other way round from building up: children come before parents, and
        // both are disabled before either is destroyed.
        tree.Destroy();
        Assert.Equal("a:update b:update a:late b:late b:disabled a:disabled b:destroyed a:destroyed", host.TakeCalls());
    }

    [Theory]
    [InlineData("started")]
    [InlineData("step")]
    [InlineData("update")]
    [InlineData("late")]
    public void Behaviour_that_is_added_during_a_frame_starts_in_the_next(string addingCallback)
    {
        using var host = new TestHost();
        host.Root.Add(new CallRecorder("parent")
        {
            OnCall = (parent, call) =>
            {
                // Started is the earliest of these phases. Even a child added then, with the rest
                // of the frame still ahead, gets only created and enabled in this frame.
                if (call == addingCallback && host.Game.Clock.Frame == 1)
                {
                    parent.Object.Add(new SceneObject { Components = [new CallRecorder("child", host.Calls.Add)] });
                }
            },
        });

        host.Game.RunFrame(0.02);
        Assert.Equal("child:created child:enabled", host.TakeCalls());
        host.Game.RunFrame(0.02);
        Assert.Equal("child:started child:step child:update child:late", host.TakeCalls());
    }

    /// <summary>
    /// Objects enable, disable, move, destroy and create each other in all of their callbacks. Whatever they do, the
    /// callbacks of each object come in the right order, and an object is enabled exactly if it
    /// and all its ancestors are active.
    /// </summary>
    [Fact]
    public void Callbacks_keep_their_order_while_they_change_the_tree()
    {
        for (var seed = 0; seed < 1000; seed++)
        {
            using var host = new TestHost();
            // Seeded, so that a failing seed repeats the same changes.
            var random = new Random(seed);
            var objects = new List<SceneObject>();
            // Shared by all recorders of one seed. Without this limit, changes and the callbacks
            // they cause could go on without end.
            var changesLeft = 120;

            void ChangeAtRandom()
            {
                // The count is tested first, so once it is used up, no more random numbers are
                // drawn here.
                if (changesLeft-- <= 0 || random.Next(3) > 0)
                {
                    return;
                }

                var one = objects[random.Next(objects.Count)];
                var other = objects[random.Next(objects.Count)];
                switch (random.Next(7))
                {
                    case 0 or 1:
                        one.Active = !one.Active;
                        break;
                    case 2:
                        one.Destroy();
                        break;
                    // Without the descendant check, an object could become its own ancestor, and
                    // walks up the parents such as IsDescendant would not end.
                    case 3 when one.IsAlive && other.IsAlive && !IsDescendant(one, other):
                        one.Add(other, random.Next(3));
                        break;
                    case 4 when one.IsAlive:
                        one.Add(CreateObject());
                        break;
                    case 5:
                        // Detaches without destroying, so the object stays in the list and a later
                        // change can add it again. Without a parent, nothing happens.
                        one.Parent?.Remove(one);
                        break;
                    case 6 when one.Components.Count > 0:
                        // Switches one component and not the object, so the two recorders of an
                        // object can differ in state.
                        one.Components[0].IsOn = !one.Components[0].IsOn;
                        break;
                }
            }

            SceneObject CreateObject()
            {
                var newObject = new SceneObject($"{objects.Count}");
                for (var i = 0; i < 2; i++)
                {
                    var orderCheck = new CallOrderCheck();
                    // The check runs before the random change, because CallRecorder calls record
                    // before OnCall. Calls that the change causes on this component therefore find
                    // lastCall up to date.
                    newObject.Add(new CallRecorder(newObject.Name, orderCheck.Check) { OnCall = (_, _) => ChangeAtRandom() });
                }

                // Nothing is called while the object is outside the tree. It has to be listed by
                // the time it is added, as the created call already picks from this list.
                objects.Add(newObject);
                return newObject;
            }

            for (var i = 0; i < 8; i++)
            {
                // The root is not in the list, so random changes can't switch off or destroy it,
                // and it can always stand in for a dead parent.
                var parent = i < 3 ? host.Root : objects[random.Next(objects.Count)];
                (parent.IsAlive ? parent : host.Root).Add(CreateObject());
            }

            for (var frame = 0; frame < 6; frame++)
            {
                host.Game.RunFrame(0.02);
                foreach (var one in objects)
                {
                    // Checked between frames, when the changes made in callbacks have taken
                    // effect. It covers detached and destroyed objects too.
                    Assert.True(one.IsActive == one.IsEnabled, $"seed {seed}: {one.Name}");
                    Assert.All(one.Components, part => Assert.Equal(one.IsEnabled && part.IsOn, part.IsEnabled));
                }
            }

            // Brings out failures of CallOrderCheck, whose exceptions are caught by the host like
            // those of any callback.
            Assert.Empty(host.TakeErrors());
        }
    }

    [Fact]
    public void Failing_behaviour_is_logged_once_and_does_not_affect_others()
    {
        using var host = new TestHost();
        // Has no record delegate, so only the other recorder's calls are in the log.
        host.Root.Add(new CallRecorder("bad") { OnCall = (_, call) => throw new InvalidOperationException(call) });
        host.Root.Add(new CallRecorder("good", host.Calls.Add));

        // Frames of 0.001 are too short for a physics step, so the expected text has update and
        // late but no step.
        host.RunFrames(3, 0.001);
        Assert.Equal("good:created good:enabled good:started" + string.Concat(Enumerable.Repeat(" good:update good:late", 3)),
            host.TakeCalls());
        Assert.Single(host.TakeErrors());
    }

    private static bool IsDescendant(SceneObject one, SceneObject other)
    {
        // Begins with the first object, so the result is also true if both are the same.
        for (var up = one; up is not null; up = up.Parent)
        {
            if (up == other)
            {
                return true;
            }
        }

        return false;
    }

    private sealed class CallOrderCheck
    {
        /// <summary>
        /// Empty until the first call, which has to be created; a second created fails because the
        /// field is then filled.
        /// </summary>
        private string lastCall = "";
        private bool wasStarted;

        public void Check(string call)
        {
            // Takes the part after the colon, so 12:update gives update.
            var callback = call[(call.IndexOf(':') + 1)..];
            var isEnabled = lastCall is not ("" or "created" or "disabled" or "destroyed");
            // Destroyed may follow created directly, for an object that was never enabled, but not
            // an enabled state, which has to be disabled first. The last arm takes step, update
            // and late.
            var isInOrder = callback switch
            {
                "created" => lastCall == "",
                "enabled" => lastCall is "created" or "disabled",
                "started" => isEnabled && !wasStarted,
                "disabled" => isEnabled,
                "destroyed" => lastCall is "created" or "disabled",
                _ => isEnabled && wasStarted,
            };
            Assert.True(isInOrder, $"{call} after {lastCall}");
            // Set after the check, because started is accepted only while this is still false.
            wasStarted |= callback == "started";
            lastCall = callback;
        }
    }
}
