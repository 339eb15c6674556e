namespace Character;

/// <summary>The normal attack of a hero.</summary>
/// <param name="Id">The hero.</param>
/// <param name="Sound">The family of sounds for its hits or shots.</param>
/// <param name="Impact">The visual effect of a normal melee hit.</param>
/// <param name="Critical">The visual effect of a critical melee hit.</param>
/// <param name="Bullet">The kind of projectile; empty for melee.</param>
/// <param name="OverlayMotion">An animation that plays over all others; empty for none.</param>
public sealed record HeroAttackCsv(int Id, string Sound, string Impact, string Critical, string Bullet, string OverlayMotion)
{
    public static HeroAttackCsv Read(TableRow row) => new(
        row.Key("id").Int, row["sound"].Text, row["impact"].Text, row["critical"].Text, row["bullet"].Text,
        row["always"].Text);
}
