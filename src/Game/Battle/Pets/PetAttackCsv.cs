namespace Character;

/// <summary>How a pet fights.</summary>
/// <param name="Id">The pet.</param>
/// <param name="Bullet">The key of what it shoots.</param>
/// <param name="Height">How high it flies, in units of the world; 0 for who walks.</param>
public sealed record PetAttackCsv(int Id, string Bullet, float Height)
{
    public static PetAttackCsv Read(TableRow row) => new(row.Key("id").Int, row["bullet"].Text, row["height"].Float);
}
