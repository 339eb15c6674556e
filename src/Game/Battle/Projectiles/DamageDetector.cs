namespace Character;

/// <summary>Detects the fighters that touch the collider of its object, such as a projectile or an explosion.</summary>
/// <remarks>When the object is activated again, all fighters that still touch it are reported again.</remarks>
public sealed class DamageDetector : Component, IContactEnter
{
    /// <summary>Raised once for each fighter that enters.</summary>
    public event Action<CharacterBridge>? OnEnterActionEvent;

    void IContactEnter.ContactEnter(Collider own, Collider other)
    {
        if (own.Object == Object && other.Object.Get<CharacterBridge>() is { } fighter)
        {
            OnEnterActionEvent?.Invoke(fighter);
        }
    }
}
