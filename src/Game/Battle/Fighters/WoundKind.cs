namespace Character;

/// <summary>The kinds of damage numbers, the most important first.</summary>
public enum WoundKind
{
    /// <summary>Damage dealt by the hero's own weapon.</summary>
    Blow,

    /// <summary>Damage taken by the hero.</summary>
    Own,

    /// <summary>Damage dealt by pets and skills. They hit so often that only the sum can be read.</summary>
    Help,
}
