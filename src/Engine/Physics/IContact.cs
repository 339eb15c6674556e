namespace Engine;

/// <summary>Notified when a collider of its object begins to touch another one.</summary>
public interface IContactEnter
{
    void ContactEnter(Collider own, Collider other);
}

/// <summary>Notified in each later physics step in which the two colliders still touch.</summary>
public interface IContactStay
{
    void ContactStay(Collider own, Collider other);
}

/// <summary>
/// Notified when the two colliders no longer touch, also if one of them was switched off or destroyed.
/// </summary>
public interface IContactExit
{
    void ContactExit(Collider own, Collider other);
}
