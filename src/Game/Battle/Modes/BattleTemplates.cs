/*
 * Maps keys to builders, so that what GamePlayHelper asks the pool for by key can be created.
 * Several of those keys are a name with an id appended, which is why a prefix is enough here. If
 * the pool returns nothing for a fighter, projectile or explosion, the Spawn helper there throws.
 */
using Character;
using Character.UI;
using Enemy;
using Skill;

namespace Gameplay;

/// <summary>Registers the builders of everything that battles spawn, by key or by the prefix of a key.</summary>
internal static class BattleTemplates
{
    public static void Register(Templates templates)
    {
        templates.Register(GameplayConstant.PLAYER_NAME, HeroTemplate.Build);
        templates.Register(GameplayConstant.ENEMY_NAME, EnemyTemplate.Build);
        templates.Register(GameplayConstant.PET_NAME, PetTemplate.Build);
        templates.Register(GameplayConstant.BULLET_NAME, BulletTemplate.Build);
        templates.Register(GameplayConstant.BLAST_NAME, BlastTemplate.Build);
        templates.Register(GameplayConstant.SKILL_NAME, SkillTemplate.Build);
        templates.Register(GameplayConstant.SUMMON_NAME, SummonTemplate.Build);
        templates.Register(GameplayConstant.MOON, Player111SkillProjectile.Build);
        templates.Register(GameplayConstant.STAIN_NAME, StainHandler.Build);
        templates.Register(GameplayConstant.SPARKS, HitSparks.Build);
        templates.Register(
            GameplayConstant.TEXT_HP_IN_GAME, static () => new SceneObject { Components = [new TextHpInGame()] });
        // Adds a builder for each mode that the registry holds at this moment, so the modes must
        // be in it before.
        GameModes.Register(templates);
    }
}
