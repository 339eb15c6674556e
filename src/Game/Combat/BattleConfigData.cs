using AssetLoad;
using Engine;

namespace Character;

/// <summary>How heroes strike, what is shot, and what is seen and heard of motions.</summary>
public sealed class BattleConfigData : IConfigData<BattleConfigData>
{
    private readonly Dictionary<int, HeroAttackCsv> heroes;
    private readonly Dictionary<string, BulletCsv> bullets;
    private readonly ILookup<string, BattleCueCsv> cues;

    private BattleConfigData(Content content)
    {
        heroes = content.Table("hero_attacks").Read(HeroAttackCsv.Read).ToDictionary(static hero => hero.Id);
        bullets = content.Table("bullets").Read(BulletCsv.Read).ToDictionary(static bullet => bullet.Id);
        cues = content.Table("battle_cues").Read(BattleCueCsv.Read).ToLookup(static cue => cue.Fighter);
    }

    public static BattleConfigData Load(Content content) => new(content);

    /// <summary>How a hero strikes; none if there is no such hero.</summary>
    public HeroAttackCsv? GetHeroAttack(int heroId) => heroes.GetValueOrDefault(heroId);

    public BulletCsv? GetBullet(string id) => bullets.GetValueOrDefault(id);

    /// <summary>What is seen and heard of the motions of a fighter, such as hero_105.</summary>
    public BattleCueCsv[] GetCues(string fighter) => [.. cues[fighter], .. cues[""]];
}
