namespace Engine;

/// <summary>Hears when a collider of its object begins to touch another.</summary>
public interface IContactEnter
{
    void ContactEnter(Collider own, Collider other);
}

/// <summary>Hears of each physics step after the first in which the two still touch.</summary>
public interface IContactStay
{
    void ContactStay(Collider own, Collider other);
}

/// <summary>Hears when the two part, also because either of them was switched off or destroyed.</summary>
public interface IContactExit
{
    void ContactExit(Collider own, Collider other);
}
