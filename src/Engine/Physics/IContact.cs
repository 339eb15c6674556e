namespace Engine;

/// <summary>
/// An object or component that is notified when a collider of this object begins to touch another one.
/// </summary>
public interface IContactEnter
{
    void ContactEnter(Collider own, Collider other);
}

/// <summary>
/// An object or component that is notified in each later physics step in which the two colliders still touch.
/// </summary>
public interface IContactStay
{
    void ContactStay(Collider own, Collider other);
}

/// <summary>
/// An object or component that is notified when the two colliders no longer touch, also if one of them was switched off
/// or destroyed.
/// </summary>
public interface IContactExit
{
    void ContactExit(Collider own, Collider other);
}
