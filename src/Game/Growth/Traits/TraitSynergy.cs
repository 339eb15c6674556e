namespace Trait;

/// <summary>The peoples of traits; equal ones strengthen each other.</summary>
public enum TraitSynergy
{
    Dwarf = 0,
    Minotaur = 1,
    Elf = 2,
    Dragon = 3,
    Human = 4,
}
