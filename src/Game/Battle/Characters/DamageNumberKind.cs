namespace Character;

/// <summary>The kinds of damage numbers, the most important first.</summary>
public enum DamageNumberKind
{
    /// <summary>Damage dealt by the hero's normal attack.</summary>
    HeroAttack,

    /// <summary>Damage taken by the hero.</summary>
    TakenByHero,

    /// <summary>Damage dealt by pets and skills. They hit so often that only the sum can be read.</summary>
    PetOrSkill,
}
