namespace Character;

/// <summary>What players look for in a number, from the most to the least.</summary>
public enum WoundKind
{
    /// <summary>The hero's own weapon dealt it.</summary>
    Blow,

    /// <summary>The hero has suffered it.</summary>
    Own,

    /// <summary>A pet or a skill dealt it. They strike so often that only the sum can be read.</summary>
    Help,
}
