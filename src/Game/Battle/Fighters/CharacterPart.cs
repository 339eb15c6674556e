namespace Character;

/// <summary>One of the components that a fighter consists of.</summary>
public abstract class CharacterPart : Component
{
    /// <summary>The fighter.</summary>
    public CharacterBridge CharacterBridge => field ??= Object.Get<CharacterBridge>()!;
}
