namespace Character;

/// <summary>A component of a fighter.</summary>
public abstract class CharacterPart : Component
{
    public CharacterBridge CharacterBridge => field ??= Object.Get<CharacterBridge>()!;
}
