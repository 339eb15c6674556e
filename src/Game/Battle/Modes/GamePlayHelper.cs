using Character;
using Character.UI;
using Enemy;
using Pool;
using Skill;
using Sound;

namespace Gameplay;

/// <summary>Spawns fighters, projectiles, explosions, and the visual effects and sounds of hits.</summary>
/// <remarks>Visual effects and sounds are skipped where nothing is drawn, as in simulations.</remarks>
public static class GamePlayHelper
{
    // Distance between the projectiles of one attack, which fly one behind the other.
    private const float ProjectileGap = 0.5f;

    private static PoolService Pools => SingleBehaviour.Of<PoolService>();

    private static bool DrawsEffects => Game.Current.Options.Draws;

    public static CharacterBridge SpawnPlayer(Vector2 position, int heroId) =>
        Spawn<CharacterBridge>($"{GameplayConstant.PLAYER_NAME}_{heroId}", position, depth: 0);

    public static CharacterBridge SpawnPet(Vector2 position, int petId) =>
        Spawn<CharacterBridge>($"{GameplayConstant.PET_NAME}_{petId}", position, depth: 0);

    /// <param name="position">The position along the road.</param>
    /// <param name="depth">The distance from the middle of the road toward the viewer.</param>
    /// <param name="enemyType">The kind of enemy.</param>
    public static CharacterBridge SpawnEnemy(Vector2 position, float depth, EnemyType enemyType) =>
        Spawn<CharacterBridge>($"{GameplayConstant.ENEMY_NAME}_{enemyType}", position, depth);

    /// <summary>Shoots a projectile from the attacker's weapon at the target of a hit.</summary>
    /// <param name="bullet">The kind of projectile.</param>
    /// <param name="hit">The hit that it deals.</param>
    /// <param name="projectileIndex">The index among the projectiles of one attack.</param>
    public static void Shoot(string bullet, DamageTransfer hit, int projectileIndex = 0)
    {
        var shooter = hit.SourceDamage;
        var from = shooter.CharacterSpineBridge.MuzzlePosition;
        from.X += shooter.CharacterSpineBridge.Figure.FacesLeft ? projectileIndex * ProjectileGap : -projectileIndex * ProjectileGap;
        Spawn<Bullet>(bullet, from, shooter.Object.Depth).Launch(hit);
    }

    /// <summary>Shoots a projectile from any position at the target of a hit.</summary>
    public static void Shoot(string bullet, DamageTransfer hit, Vector2 from) =>
        Spawn<Bullet>(bullet, from, hit.SourceDamage.Object.Depth).Launch(hit);

    /// <summary>Shoots a projectile from one position to another.</summary>
    public static void Shoot(string bullet, DamageTransfer hit, Vector2 from, Vector2 to, float depth) =>
        Spawn<Bullet>(bullet, from, depth).Launch(hit, to, depth);

    /// <summary>Creates an explosion.</summary>
    /// <param name="blast">The kind of explosion.</param>
    /// <param name="hit">The hit that it deals to each fighter in its area.</param>
    /// <param name="center">The position of its centre.</param>
    /// <param name="depth">The distance from the middle of the road toward the viewer, for drawing.</param>
    public static void CreateExplosion(string blast, DamageTransfer hit, Vector2 center, float depth) =>
        Spawn<ExplosionObject>(blast, center, depth).SetDamageTransfer(hit);

    /// <summary>Spawns the object that plays one cast of a skill, or returns null if there is no such skill.</summary>
    public static SkillBase? SpawnSkill(int skillId) =>
        Pools.Spawn($"{GameplayConstant.SKILL_NAME}_{skillId}")?.Get<SkillBase>();

    /// <summary>Spawns the object that plays a hero's own skill, or returns null if the skill needs none.</summary>
    public static HeroSkillBase? SpawnHeroSkill(int heroId) =>
        Pools.Spawn($"{GameplayConstant.PLAYER_SKILL_NAME}_{heroId}")?.Get<HeroSkillBase>();

    /// <summary>Shows the damage number of a hit.</summary>
    /// <param name="target">The fighter that was hit.</param>
    /// <param name="damage">The damage.</param>
    /// <param name="isCritical">Whether the hit was critical.</param>
    /// <param name="isHeroAttack">Whether it was the hero's normal attack, and not a pet or a skill.</param>
    public static void ShowHpTextInGame(CharacterBridge target, BigNumber damage, bool isCritical, bool isHeroAttack)
    {
        var kind = target.CharacterType == CharacterType.Player ? DamageNumberKind.TakenByHero
            : isHeroAttack ? DamageNumberKind.HeroAttack
            : DamageNumberKind.PetOrSkill;
        var position = target.DamageNumberPosition;
        if (DrawsEffects && !Singleton.Of<DamageNumbers>().TryMerge(kind, position.X, damage, isCritical))
        {
            Spawn<TextHpInGame>(GameplayConstant.TEXT_HP_IN_GAME, position, target.Object.Depth)
                .InitData(damage, isCritical, kind, target.CharacterSpineBridge.Figure.FacesLeft);
        }
    }

    /// <summary>Shows a visual effect at the depth of a fighter, and turned in its direction.</summary>
    /// <param name="effect">The drawing; nothing is shown if it is empty.</param>
    /// <param name="fighter">The fighter that causes it. The drawing is mirrored if the fighter looks to the left.</param>
    /// <param name="position">The position.</param>
    /// <param name="size">Scale of the drawing.</param>
    public static EffectVisual? ShowEffect(string effect, CharacterBridge fighter, Vector2 position, float size = 0.5f) =>
        ShowEffect(effect, position, fighter.Object.Depth, size, fighter.CharacterSpineBridge.Figure.FacesLeft);

    /// <summary>Shows a visual effect.</summary>
    /// <param name="effect">The drawing; nothing is shown if it is empty.</param>
    /// <param name="position">The position. Effects that stand on the ground only use its X.</param>
    /// <param name="depth">The distance from the middle of the road toward the viewer.</param>
    /// <param name="size">Scale of the drawing.</param>
    /// <param name="isMirrored">Whether it is mirrored, for a fighter that looks to the left.</param>
    public static EffectVisual? ShowEffect(string effect, Vector2 position, float depth, float size, bool isMirrored = false)
    {
        if (!DrawsEffects || effect.Length == 0)
        {
            return null;
        }

        var visual = EffectVisual.Show(Game.Current.Scene.Root, effect, position);
        visual.Object.Position = visual.StandsOnGround ? position with { Y = 0 } : position;
        visual.Object.Depth = depth;
        visual.Object.Scale = new Vector2(isMirrored ? -size : size, size);
        return visual;
    }

    /// <summary>Shows the sparks of a hit.</summary>
    /// <param name="target">The fighter that was hit.</param>
    /// <param name="goesLeft">Whether the hit goes to the left.</param>
    public static void ShowSparks(CharacterBridge target, bool goesLeft)
    {
        if (DrawsEffects)
        {
            Spawn<ParticleFlipper>(GameplayConstant.SPARKS, target.HitPosition, target.Object.Depth).SetFlip(goesLeft);
        }
    }

    /// <summary>Leaves a stain on the ground for a while.</summary>
    /// <param name="kind">The kind of damage to the ground, such as fire or ice; no stain if it is empty.</param>
    /// <param name="x">The position along the road.</param>
    /// <param name="depth">The distance from the middle of the road toward the viewer.</param>
    public static void LeaveStain(string kind, float x, float depth)
    {
        if (DrawsEffects && kind.Length > 0)
        {
            StainHandler.Spawn(kind, x, depth);
        }
    }

    /// <summary>Plays a random sound of a family, such as blade.</summary>
    public static void PlaySound(string family)
    {
        if (DrawsEffects && family.Length > 0)
        {
            Game.Current.Sound.PlaySound(Singleton.Of<HitSounds>().PickRandom(family), HitSounds.GetRandomPitch(family));
        }
    }

    /// <summary>Plays a voice sound of a hero, such as "skill" or "die", if the hero has it.</summary>
    public static void PlayHeroSound(int heroId, string sound)
    {
        if (DrawsEffects)
        {
            Game.Current.Sound.PlaySound(AudioUtility.GetAudioClip($"hero_{heroId - 100}_{sound}"));
        }
    }

    private static T Spawn<T>(string key, Vector2 position, float depth)
        where T : class => Pools.Spawn(key, position, depth)?.Get<T>() ??
        throw new InvalidOperationException($"No {typeof(T).Name} is registered for the key {key}.");
}
