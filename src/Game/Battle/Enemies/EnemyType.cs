namespace Enemy;

/// <summary>
/// The kinds of enemies. The numbers are fixed, and don't follow the names. The keys of the figure and of the icon end
/// with the name.
/// </summary>
public enum EnemyType
{
    e1 = 0,
    e2 = 1,
    e3 = 2,
    e4 = 3,
    e5 = 4,
    e6 = 5,
    e7 = 6,
    e_gold_dungeon = 7,
    e8 = 8,
    e9 = 9,
    e10 = 10,
    e_trait_dungeon = 11,
    e_angry_event = 12,
    e12 = 13,
    e13 = 14,
    e14 = 15,
    e_relic_dungeon = 16,
    e16 = 17,
    e17 = 18,
    e_gem_dungeon = 19,
    b1 = 20,
    b2 = 21,
    b3 = 22,
    b4 = 23,
    b5 = 24,
    b6 = 25,
    b7 = 26,
    b8 = 27,
    e31 = 28,
    e32 = 29,
    e33 = 30,
    e15 = 31,
    e22 = 32,
}
