using System.Numerics;

namespace Engine;

/// <summary>Bodies, contacts and gravity of a scene, in world units, seen from the side.</summary>
public sealed class Physics
{
    private readonly List<Body> bodies = [];
    private readonly List<Collider> colliders = [];
    private readonly List<Collider> arrived = [];
    private readonly List<Contact> touching = [];
    private readonly Stack<Contact> spare = [];
    private long step;

    /// <summary>What falling bodies gain a second, in world units a second.</summary>
    public Vector2 Gravity { get; set; } = new(0, 9.81f);

    /// <summary>Adds all colliders of some layers that reach into a circle to a list.</summary>
    public void InCircle(Vector2 center, float radius, uint layers, List<Collider> found) =>
        Find(Outline.Circle(center, radius, Matrix3x2.Identity), layers, found);

    /// <summary>Adds all colliders of some layers that reach into an upright box to a list.</summary>
    public void InBox(Vector2 center, Vector2 size, uint layers, List<Collider> found) =>
        Find(Outline.Box(center, size, Matrix3x2.Identity), layers, found);

    /// <summary>The first collider of some layers on the way from one point to another, or none.</summary>
    public Collider? FirstBetween(Vector2 from, Vector2 to, uint layers, out Vector2 at)
    {
        Collider? first = null;
        var nearest = float.PositiveInfinity;
        foreach (var collider in colliders)
        {
            if ((collider.Layer & layers) != 0)
            {
                collider.Measure();
                var way = collider.Outline.Meet(from, to - from);
                if (way <= 1 && way < nearest)
                {
                    (first, nearest) = (collider, way);
                }
            }
        }

        at = first is null ? to : Vector2.Lerp(from, to, nearest);
        return first;
    }

    internal void Add(Body body) => bodies.Add(body);

    internal void Remove(Body body) => bodies.Remove(body);

    internal void Add(Collider collider)
    {
        colliders.Add(collider);
        arrived.Add(collider);
    }

    internal void Remove(Collider collider)
    {
        colliders.Remove(collider);
        while (collider.Contacts.Count > 0)
        {
            collider.Contacts[^1].End();
        }
    }

    internal void Step(float seconds)
    {
        step++;
        foreach (var collider in arrived)
        {
            collider.Arrive();
        }

        arrived.Clear();
        foreach (var body in bodies)
        {
            body.Move(seconds, Gravity);
        }

        Meet();
        Tell();
    }

    // Notes who touches whom, from left to right, before anyone hears of it.
    private void Meet()
    {
        foreach (var collider in colliders)
        {
            collider.Sweep();
        }

        // From step to step the order hardly changes: this costs one look at each.
        for (var i = 1; i < colliders.Count; i++)
        {
            var moved = colliders[i];
            var to = i;
            for (; to > 0 && colliders[to - 1].Outline.Left > moved.Outline.Left; to--)
            {
                colliders[to] = colliders[to - 1];
            }

            colliders[to] = moved;
        }

        for (var i = 0; i < colliders.Count; i++)
        {
            var a = colliders[i];
            for (var j = i + 1; j < colliders.Count && colliders[j].Outline.Left < a.Outline.Right; j++)
            {
                var b = colliders[j];
                if ((a.Layer & b.Mask) != 0 && (b.Layer & a.Mask) != 0 && !AreOne(a, b) &&
                    Outline.Overlap(a.Outline, b.Outline))
                {
                    Note(a, b);
                    if (a.Solid && b.Solid)
                    {
                        Stop(a, b);
                    }
                }
            }
        }
    }

    private static void Stop(Collider a, Collider b)
    {
        var falls = a.Body is { Kind: BodyKind.Dynamic };
        if (falls != b.Body is { Kind: BodyKind.Dynamic })
        {
            var (moving, still) = falls ? (a, b) : (b, a);
            moving.Body!.Stop(moving.Outline.WayOut(still.Outline));
        }
    }

    private static bool AreOne(Collider a, Collider b) =>
        a.Object == b.Object || (a.Body is not null && a.Body == b.Body);

    private void Note(Collider a, Collider b)
    {
        foreach (var contact in a.Contacts)
        {
            if (contact.A == b || contact.B == b)
            {
                contact.Seen = step;
                return;
            }
        }

        var made = spare.Count > 0 ? spare.Pop() : new Contact();
        (made.A, made.B, made.Seen) = (a, b, step);
        a.Contacts.Add(made);
        b.Contacts.Add(made);
        touching.Add(made);
    }

    // Whoever is told may switch off, destroy and make what it likes: a contact that has ended meanwhile is passed over.
    private void Tell()
    {
        foreach (var contact in touching)
        {
            if (contact.Seen != step)
            {
                contact.End();
            }
        }

        foreach (var contact in touching)
        {
            contact.Tell();
        }

        var kept = 0;
        for (var i = 0; i < touching.Count; i++)
        {
            var contact = touching[i];
            if (contact.HasEnded)
            {
                contact.Clear();
                spare.Push(contact);
            }
            else
            {
                touching[kept++] = contact;
            }
        }

        touching.RemoveRange(kept, touching.Count - kept);
    }

    private void Find(in Outline area, uint layers, List<Collider> found)
    {
        foreach (var collider in colliders)
        {
            if ((collider.Layer & layers) != 0)
            {
                collider.Measure();
                if (Outline.Overlap(area, collider.Outline))
                {
                    found.Add(collider);
                }
            }
        }
    }
}
