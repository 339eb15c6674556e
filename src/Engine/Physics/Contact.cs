namespace Engine;

/// <summary>Two colliders that touch, and which of them were notified of that.</summary>
internal sealed class Contact
{
    private bool wasNotified;
    private bool wasANotified;
    private bool wasBNotified;

    public Collider A = null!;
    public Collider B = null!;

    /// <summary>The number of the last physics step in which the colliders touched.</summary>
    public long LastTouchStep;

    public bool HasEnded { get; private set; }

    /// <summary>Notifies both colliders that they begin to touch, or that they still do.</summary>
    public void Notify()
    {
        var isNew = !wasNotified;
        wasNotified = true;
        if (!HasEnded)
        {
            wasANotified = true;
            Notify(A, B, isNew ? Phase.Enter : Phase.Stay);
        }

        if (!HasEnded)
        {
            wasBNotified = true;
            Notify(B, A, isNew ? Phase.Enter : Phase.Stay);
        }
    }

    /// <summary>Ends the contact, and notifies the colliders that were notified of its beginning.</summary>
    public void End()
    {
        if (HasEnded)
        {
            return;
        }

        HasEnded = true;
        A.Contacts.Remove(this);
        B.Contacts.Remove(this);
        if (wasANotified)
        {
            Notify(A, B, Phase.Exit);
        }

        if (wasBNotified)
        {
            Notify(B, A, Phase.Exit);
        }
    }

    /// <summary>Resets the contact, so that it can be reused for two other colliders.</summary>
    public void Clear()
    {
        (A, B) = (null!, null!);
        (wasNotified, wasANotified, wasBNotified, HasEnded) = (false, false, false, false);
    }

    private static void Notify(Collider own, Collider other, Phase phase)
    {
        var receiver = own.Object;
        Notify(receiver, own, other, phase);
        for (var i = 0; i < receiver.Components.Count; i++)
        {
            Notify(receiver.Components[i], own, other, phase);
        }
    }

    private static void Notify(Behaviour receiver, Collider own, Collider other, Phase phase)
    {
        try
        {
            switch (phase)
            {
                case Phase.Enter when receiver is IContactEnter enter && receiver.IsEnabled:
                    enter.ContactEnter(own, other);
                    break;
                case Phase.Stay when receiver is IContactStay stay && receiver.IsEnabled:
                    stay.ContactStay(own, other);
                    break;

                // Components are also notified of the end while their object is being switched off, so that they have
                // no contacts when it is switched on again.
                case Phase.Exit when receiver is IContactExit exit && receiver.IsAlive && receiver is not Component { IsOn: false }:
                    exit.ContactExit(own, other);
                    break;
            }
        }
        catch (Exception error)
        {
            Log.ErrorOnce($"{receiver.GetType().Name} failed", error);
        }
    }

    private enum Phase { Enter, Stay, Exit }
}
