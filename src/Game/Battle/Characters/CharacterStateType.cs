namespace Character;

/// <summary>The states of a fighter.</summary>
public enum CharacterStateType
{
    Spawn = 0,
    Attack = 1,
    Die = 2,
    Hurt = 3,
    Idle = 4,
    Run = 5,
    Dash = 6,
    Skill = 7,
    Freeze = 8,
    Appear = 9,
}
