namespace Character;

/// <summary>Tells whom the collider of its object begins to touch: a shot, a blast, a whirling blade.</summary>
/// <remarks>Switched off and on again, it tells anew of all who still stand in it.</remarks>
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
