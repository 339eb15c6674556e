namespace Engine;

/// <summary>Finds the colliders of a scene that touch, and notifies their objects.</summary>
/// <remarks>
/// Each step sorts all colliders by their left edge. A collider can then touch only those after it that begin before
/// its right edge (sweep and prune).
/// </remarks>
public sealed class Physics
{
    private readonly List<Collider> colliders = [];
    private readonly List<Collider> newColliders = [];
    private readonly List<Contact> contacts = [];
    private readonly Stack<Contact> pooledContacts = [];
    private long stepNumber;

    internal void Add(Collider collider)
    {
        colliders.Add(collider);
        newColliders.Add(collider);
    }

    internal void Remove(Collider collider)
    {
        colliders.Remove(collider);
        while (collider.Contacts.Count > 0)
        {
            collider.Contacts[^1].End();
        }
    }

    /// <summary>Stores the positions of new colliders before their objects move.</summary>
    internal void StoreNewPositions()
    {
        foreach (var collider in newColliders)
        {
            collider.StorePosition();
        }

        newColliders.Clear();
    }

    internal void Step()
    {
        stepNumber++;
        StoreNewPositions();
        FindContacts();
        NotifyContacts();
    }

    // Finds all contacts of this step before any component is notified.
    private void FindContacts()
    {
        foreach (var collider in colliders)
        {
            collider.UpdateOutline();
        }

        // An insertion sort: the order hardly changes between steps, so that it needs about one comparison per
        // collider.
        for (var i = 1; i < colliders.Count; i++)
        {
            var collider = colliders[i];
            var insertionIndex = i;
            for (; insertionIndex > 0 && colliders[insertionIndex - 1].Outline.Left > collider.Outline.Left; insertionIndex--)
            {
                colliders[insertionIndex] = colliders[insertionIndex - 1];
            }

            colliders[insertionIndex] = collider;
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
                    AddOrRenewContact(a, b);
                }
            }
        }
    }

    private void AddOrRenewContact(Collider a, Collider b)
    {
        foreach (var contact in a.Contacts)
        {
            if (contact.A == b || contact.B == b)
            {
                contact.LastTouchStep = stepNumber;
                return;
            }
        }

        var newContact = pooledContacts.Count > 0 ? pooledContacts.Pop() : new Contact();
        (newContact.A, newContact.B, newContact.LastTouchStep) = (a, b, stepNumber);
        a.Contacts.Add(newContact);
        b.Contacts.Add(newContact);
        contacts.Add(newContact);
    }

    // The notified components may switch off, destroy and create objects. Contacts that end meanwhile are skipped.
    private void NotifyContacts()
    {
        foreach (var contact in contacts)
        {
            if (contact.LastTouchStep != stepNumber)
            {
                contact.End();
            }
        }

        foreach (var contact in contacts)
        {
            contact.Notify();
        }

        var keptCount = 0;
        for (var i = 0; i < contacts.Count; i++)
        {
            var contact = contacts[i];
            if (contact.HasEnded)
            {
                contact.Clear();
                pooledContacts.Push(contact);
            }
            else
            {
                contacts[keptCount++] = contact;
            }
        }

        contacts.RemoveRange(keptCount, contacts.Count - keptCount);
    }
}
