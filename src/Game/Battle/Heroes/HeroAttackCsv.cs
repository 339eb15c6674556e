namespace Character;

/// <summary>How a hero strikes.</summary>
/// <param name="Id">The hero.</param>
/// <param name="Sound">The family of sounds of its blows.</param>
/// <param name="Impact">The effect where a blow lands.</param>
/// <param name="Critical">The effect where a lucky blow lands.</param>
/// <param name="Bullet">The key of what it shoots; empty for those who strike.</param>
/// <param name="Always">A motion that is laid over all others; empty for none.</param>
public sealed record HeroAttackCsv(int Id, string Sound, string Impact, string Critical, string Bullet, string Always)
{
    public static HeroAttackCsv Read(TableRow row) => new(
        row.Key("id").Int, row["sound"].Text, row["impact"].Text, row["critical"].Text, row["bullet"].Text,
        row["always"].Text);
}
