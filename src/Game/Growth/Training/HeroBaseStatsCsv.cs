using Character;

namespace Player;

/// <summary>The base stats of a hero, without training.</summary>
/// <param name="Id">The id of the hero.</param>
/// <param name="AttackDistance">The distance from which the hero attacks, in units of the world.</param>
/// <param name="MoveSpeed">The walking speed, in units of the world per 50 seconds.</param>
/// <param name="Stats">All eight stats.</param>
public sealed record HeroBaseStatsCsv(int Id, float AttackDistance, float MoveSpeed, Stats Stats)
{
    public static HeroBaseStatsCsv Read(TableRow row) => new(
        row.Key("id").Int, row["attack_distance"].Float, row["move_speed"].Float, Stats.Read(row));
}
