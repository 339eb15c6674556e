namespace Trait;

/// <summary>The synergies of traits, which players see as peoples. Several traits of one give a bonus.</summary>
public enum TraitSynergy
{
    Dwarf = 0,
    Minotaur = 1,
    Elf = 2,
    Dragon = 3,
    Human = 4,
}
