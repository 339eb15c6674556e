namespace Engine;

/// <summary>Two colliders that touch, and which of them were told so.</summary>
internal sealed class Contact
{
    private bool wasTold;
    private bool knowsA;
    private bool knowsB;

    public Collider A = null!;
    public Collider B = null!;

    /// <summary>The last physics step in which they touched.</summary>
    public long Seen;

    public bool HasEnded { get; private set; }

    /// <summary>Tells both sides that they begin to touch, or that they still do.</summary>
    public void Tell()
    {
        var begins = !wasTold;
        wasTold = true;
        if (!HasEnded)
        {
            knowsA = true;
            Tell(A, B, begins ? News.Enter : News.Stay);
        }

        if (!HasEnded)
        {
            knowsB = true;
            Tell(B, A, begins ? News.Enter : News.Stay);
        }
    }

    /// <summary>Ends the contact, and tells those of the two that were told of its beginning.</summary>
    public void End()
    {
        if (HasEnded)
        {
            return;
        }

        HasEnded = true;
        A.Contacts.Remove(this);
        B.Contacts.Remove(this);
        if (knowsA)
        {
            Tell(A, B, News.Exit);
        }

        if (knowsB)
        {
            Tell(B, A, News.Exit);
        }
    }

    /// <summary>Resets the contact, so that it can be reused for two other colliders.</summary>
    public void Clear()
    {
        (A, B) = (null!, null!);
        (wasTold, knowsA, knowsB, HasEnded) = (false, false, false, false);
    }

    private static void Tell(Collider own, Collider other, News news)
    {
        var hearer = own.Object;
        Tell(hearer, own, other, news);
        for (var i = 0; i < hearer.Components.Count; i++)
        {
            Tell(hearer.Components[i], own, other, news);
        }
    }

    private static void Tell(Behaviour hearer, Collider own, Collider other, News news)
    {
        try
        {
            switch (news)
            {
                case News.Enter when hearer is IContactEnter enter && hearer.IsEnabled:
                    enter.ContactEnter(own, other);
                    break;
                case News.Stay when hearer is IContactStay stay && hearer.IsEnabled:
                    stay.ContactStay(own, other);
                    break;

                // A component that is being switched off still hears of the end, to start without contacts next time.
                case News.Exit when hearer is IContactExit exit && hearer.IsAlive && hearer is not Component { On: false }:
                    exit.ContactExit(own, other);
                    break;
            }
        }
        catch (Exception error)
        {
            Log.ErrorOnce($"{hearer.GetType().Name} failed", error);
        }
    }

    private enum News { Enter, Stay, Exit }
}
