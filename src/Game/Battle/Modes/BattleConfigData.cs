using Skill;

namespace Character;

/// <summary>The tables of attacks, projectiles and explosions, and of the effects that go with animations.</summary>
public sealed class BattleConfigData : IConfigData<BattleConfigData>
{
    private readonly Dictionary<int, HeroAttackCsv> heroes;
    private readonly Dictionary<int, PetAttackCsv> pets;
    private readonly Dictionary<string, BulletCsv> bullets;
    private readonly Dictionary<string, BlastCsv> blasts;
    private readonly ILookup<string, BattleCueCsv> cues;

    private BattleConfigData(Content content)
    {
        heroes = content.ReadTable("hero_attacks").Read(HeroAttackCsv.Read).ToDictionary(static hero => hero.Id);
        pets = content.ReadTable("pet_attacks").Read(PetAttackCsv.Read).ToDictionary(static pet => pet.Id);
        bullets = content.ReadTable("bullets").Read(BulletCsv.Read).ToDictionary(static bullet => bullet.Id);
        blasts = content.ReadTable("blasts").Read(BlastCsv.Read).ToDictionary(static blast => blast.Id);
        cues = content.ReadTable("battle_cues").Read(BattleCueCsv.Read).ToLookup(static cue => cue.Fighter);
    }

    public static BattleConfigData Load(Content content) => new(content);

    /// <summary>Returns the normal attack of a hero, or null if there is no such hero.</summary>
    public HeroAttackCsv? GetHeroAttack(int heroId) => heroes.GetValueOrDefault(heroId);

    /// <summary>Returns the attack of a pet, or null if there is no such pet.</summary>
    public PetAttackCsv? GetPetAttack(int petId) => pets.GetValueOrDefault(petId);

    public BulletCsv? GetBullet(string id) => bullets.GetValueOrDefault(id);

    public BlastCsv? GetBlast(string id) => blasts.GetValueOrDefault(id);

    /// <summary>Returns the visual effects that go with the animations of a fighter, such as hero_105.</summary>
    public BattleCueCsv[] GetCues(string fighter) => [.. cues[fighter], .. cues[""]];
}
