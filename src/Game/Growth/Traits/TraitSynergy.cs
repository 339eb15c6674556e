namespace Trait;

/// <summary>The peoples to which traits belong. Several traits of one people give a further bonus.</summary>
public enum TraitSynergy
{
    Dwarf = 0,
    Minotaur = 1,
    Elf = 2,
    Dragon = 3,
    Human = 4,
}
