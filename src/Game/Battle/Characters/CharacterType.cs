namespace Character;

/// <summary>The kinds of fighters. The hero and the pets are on the same side.</summary>
public enum CharacterType
{
    Player = 0,
    Enemy = 1,
    Pet = 2,
}
