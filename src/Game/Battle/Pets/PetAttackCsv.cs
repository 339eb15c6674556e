namespace Character;

/// <summary>The attack of a pet.</summary>
/// <param name="Id">The pet.</param>
/// <param name="Bullet">The kind of projectile.</param>
/// <param name="Height">How high the pet flies, in units of the world; 0 if it walks.</param>
public sealed record PetAttackCsv(int Id, string Bullet, float Height)
{
    public static PetAttackCsv Read(TableRow row) => new(row.Key("id").Int, row["bullet"].Text, row["height"].Float);
}
