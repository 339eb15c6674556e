namespace Engine;

/// <summary>Finds which colliders of a scene touch, seen from the side.</summary>
public sealed class Physics
{
    private readonly List<Collider> colliders = [];
    private readonly List<Collider> arrived = [];
    private readonly List<Contact> touching = [];
    private readonly Stack<Contact> spare = [];
    private long step;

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

    /// <summary>Notes the positions of new colliders before anything moves them.</summary>
    internal void NoteStarts()
    {
        foreach (var collider in arrived)
        {
            collider.NoteStart();
        }

        arrived.Clear();
    }

    internal void Step()
    {
        step++;
        NoteStarts();
        FindContacts();
        NotifyContacts();
    }

    // Finds all contacts, with a sweep over the colliders from left to right, before any component is told of one.
    private void FindContacts()
    {
        foreach (var collider in colliders)
        {
            collider.Sweep();
        }

        // An insertion sort: the order hardly changes from step to step, so this costs one comparison each.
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
                if ((a.Layer & b.Mask) != 0 && (b.Layer & a.Mask) != 0 && a.Object != b.Object &&
                    Outline.Overlap(a.Outline, b.Outline))
                {
                    Note(a, b);
                }
            }
        }
    }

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

    // Listeners may switch off, destroy and create objects: contacts that ended meanwhile are skipped.
    private void NotifyContacts()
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
            contact.Notify();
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
}
