namespace Character;

/// <summary>The sides of a battle.</summary>
public enum CharacterType
{
    Player = 0,
    Enemy = 1,
    Pet = 2,
}
