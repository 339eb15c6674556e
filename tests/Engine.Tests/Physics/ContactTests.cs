/*
 * Runs small scenes in a TestHost and compares the contact callbacks of their colliders with
 * expected text. Spawn gives an object a ContactLogger and a box; the logger writes each callback
 * as a short string to the host's list, which TakeCalls returns. Each check covers what was logged
 * since the previous take. The random test listens through Logged instead and keeps its own set of
 * open contacts.
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public class ContactTests
{
    [Fact]
    public void Both_colliders_are_notified_of_the_beginning_the_duration_and_the_end()
    {
        using var host = new TestHost();
        // Unit boxes overlap while their centres are less than 1 apart, here while the shot is
        // between 2 and 4. The expected log fits half a unit per step: 2.0 after four steps only
        // touches, 2.5 begins the contact, 3.0 and 3.5 continue it, and 4.0 ends it.
        var enemy = Spawn(host, "enemy", 3, layer: 1, mask: 2);
        // Stands where the enemy stands but matches nobody: its mask 4 misses layers 1 and 2, and
        // their masks miss its layer 4.
        var other = Spawn(host, "other", 3, layer: 4, mask: 4);
        var shot = Spawn(host, "shot", 0, layer: 2, mask: 1);
        shot.Add(new Mover(25));

        host.RunFrames(4, Clock.StepSeconds);
        Assert.Empty(host.TakeCalls());
        host.RunFrames(1, Clock.StepSeconds);
        Assert.Equal("shot+enemy enemy+shot", host.TakeCalls());
        host.RunFrames(2, Clock.StepSeconds);
        Assert.Equal("shot=enemy enemy=shot shot=enemy enemy=shot", host.TakeCalls());
        host.RunFrames(1, Clock.StepSeconds);
        Assert.Equal("shot-enemy enemy-shot", host.TakeCalls());
        Assert.True(enemy.IsActive && other.IsActive);
    }

    [Fact]
    public void Activating_and_deactivating_objects_begins_and_ends_their_contacts()
    {
        using var host = new TestHost();
        var one = Spawn(host, "one", 0);
        // Both masks must accept the other's layer. This one leaves out layer 1, so one and two
        // overlap without a contact, while each of them matches the area.
        var two = Spawn(host, "two", 0.2f, mask: 0b10);
        var area = new SceneObject("area")
        {
            Active = false,
            Components = [new ContactLogger(host.Calls), new CircleCollider { Radius = 2, Layer = 0b10, Mask = 1 }],
        };
        host.Root.Add(area);
        host.RunFrames(2, Clock.StepSeconds);
        Assert.Empty(host.TakeCalls());

        area.Active = true;
        host.RunFrames(1, Clock.StepSeconds);
        Assert.Equal("area+one one+area area+two two+area", host.TakeCalls());
        // Switching off ends the contact at once, without a frame, and both sides are told.
        one.Active = false;
        Assert.Equal("area-one one-area", host.TakeCalls());
        // Only the survivor is told, as the destroyed object's own logger gets no exit call.
        two.Destroy();
        Assert.Equal("area-two", host.TakeCalls());

        one.Active = true;
        // The contact with one has already ended and a new one begins only in a step, so this
        // switching logs no exit.
        area.Active = false;
        area.Active = true;
        host.RunFrames(1, Clock.StepSeconds);
        Assert.Equal("area+one one+area", host.TakeCalls());
    }

    // Components switch, destroy and create random objects when they are notified. Still, the end of a contact is only
    // reported after its beginning, and only once.
    [Fact]
    public void Notified_components_can_switch_off_destroy_and_create_objects()
    {
        for (var seed = 0; seed < 300; seed++)
        {
            using var host = new TestHost();
            var random = new Random(seed);
            var allObjects = new List<SceneObject>();
            // Holds a contact once for each side that reports it, as 3+5 and as 5+3.
            var touchingPairs = new HashSet<string>();
            for (var i = 0; i < 12; i++)
            {
                Spawn();
            }

            for (var frame = 0; frame < 30; frame++)
            {
                // The query is lazy: a live object draws its number when the loop reaches it, and
                // adding to allObjects inside the loop would throw.
                foreach (var movedObject in allObjects.Where(one => one.IsAlive && random.Next(6) == 0))
                {
                    movedObject.Position = new Vector2(random.Next(6), 0);
                    movedObject.Active = true;
                }

                host.RunFrames(1, Clock.StepSeconds);
            }

            void Spawn()
            {
                var spawned = host.Root.Add(new SceneObject($"{allObjects.Count}") { Position = new Vector2(random.Next(6), 0) });
                spawned.Add(new ContactLogger([])
                {
                    Logged = contact =>
                    {
                        // The var pattern always matches and only names the pair. For 3+5 the pair
                        // must be new, for 3-5 it must be present and is removed, and for 3=5 it
                        // must be present.
                        var isExpected = contact.Replace('=', '+').Replace('-', '+') is var pair && contact.Contains('+')
                            ? touchingPairs.Add(pair)
                            : contact.Contains('-') ? touchingPairs.Remove(pair) : touchingPairs.Contains(pair);
                        Assert.True(isExpected, $"seed {seed}: {contact}");
                        // Runs after the set is updated, because the change can end contacts at
                        // once and so call this logger again before it returns.
                        ChangeAnyObject();
                    },
                });
                // At whole-number positions, a width of 1.5 makes neighbours 1 apart overlap and
                // those 2 apart not.
                spawned.Add(new BoxCollider { Size = new Vector2(1.5f, 1) });
                allObjects.Add(spawned);
            }

            void ChangeAnyObject()
            {
                var changedObject = allObjects[random.Next(allObjects.Count)];
                switch (random.Next(12))
                {
                    case 0 or 1:
                        changedObject.Active = !changedObject.Active;
                        break;
                    case 2:
                        changedObject.Destroy();
                        // The destroyed object doesn't report its own exits, so its side is
                        // removed here. The plus sign keeps object 1 from matching 11+4; the
                        // partner's entry 4+1 goes with the partner's own exit.
                        touchingPairs.RemoveWhere(pair => pair.StartsWith(changedObject.Name + "+", StringComparison.Ordinal));
                        break;
                    case 3 when allObjects.Count < 30:
                        Spawn();
                        break;
                }
            }
        }
    }

    [Theory]
    [InlineData(0, 0, "shot+enemy enemy+shot")]
    [InlineData(0, 2, "")]
    [InlineData(float.NaN, 0, "shot+enemy enemy+shot")]
    public void A_fast_shot_hits_an_enemy_in_its_path(float ignoredX, float shotHeight, string expected)
    {
        using var host = new TestHost();
        // Mask 0 accepts no layer, so this object has no contacts. With NaN as its position, it
        // must not keep the shot from finding the enemy.
        Spawn(host, "lost", ignoredX, mask: 0);
        Spawn(host, "enemy", 2);
        var shot = Spawn(host, "shot", 0);
        shot.Position = new Vector2(0, -shotHeight);
        shot.Add(new Mover(200));
        host.RunFrames(2, Clock.StepSeconds);
        Assert.StartsWith(expected, host.TakeCalls());
    }

    private static SceneObject Spawn(TestHost host, string name, float x, uint layer = 1, uint mask = uint.MaxValue)
    {
        var spawned = host.Root.Add(new SceneObject(name) { Position = new Vector2(x, 0) });
        spawned.Add(new ContactLogger(host.Calls));
        spawned.Add(new BoxCollider { Size = Vector2.One, Layer = layer, Mask = mask });
        return spawned;
    }

    // Logs the beginning of a contact as own+other, each later step of it as own=other, and its end as own-other.
    private sealed class ContactLogger(List<string> log) : Component, IContactEnter, IContactStay, IContactExit
    {
        public Action<string>? Logged { get; init; }

        public void ContactEnter(Collider own, Collider other) => Write($"{own.Object.Name}+{other.Object.Name}");

        public void ContactStay(Collider own, Collider other) => Write($"{own.Object.Name}={other.Object.Name}");

        public void ContactExit(Collider own, Collider other) => Write($"{own.Object.Name}-{other.Object.Name}");

        private void Write(string contact)
        {
            // Logged before the reaction, so that contacts changed by the reaction come later in
            // the list.
            log.Add(contact);
            Logged?.Invoke(contact);
        }
    }
}
