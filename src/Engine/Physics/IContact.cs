namespace Engine;

/// <summary>Called when a collider of the same object begins to touch another one.</summary>
public interface IContactEnter
{
    void ContactEnter(Collider own, Collider other);
}

/// <summary>Called in each physics step after the first one in which the two still touch.</summary>
public interface IContactStay
{
    void ContactStay(Collider own, Collider other);
}

/// <summary>Called when the two no longer touch, also if one of them was switched off or destroyed.</summary>
public interface IContactExit
{
    void ContactExit(Collider own, Collider other);
}
