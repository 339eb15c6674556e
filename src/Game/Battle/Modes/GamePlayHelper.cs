using Character;
using Character.UI;
using Enemy;
using Pool;
using Skill;
using Sound;

namespace Gameplay;

/// <summary>Brings fighters, shots, and what is seen and heard of hits into the scene.</summary>
/// <remarks>Where nobody watches, what is only seen or heard is left out.</remarks>
public static class GamePlayHelper
{
    // Shots of one attack fly one behind the other.
    private const float ShotGap = 0.5f;

    private static PoolService Pools => SingleBehaviour.Of<PoolService>();

    private static bool IsWatched => Game.Current.Options.Draws;

    public static CharacterBridge SpawnPlayer(Vector2 position, int heroId) =>
        Spawn<CharacterBridge>($"{GameplayConstant.PLAYER_NAME}_{heroId}", position, depth: 0);

    public static CharacterBridge SpawnPet(Vector2 position, int petId) =>
        Spawn<CharacterBridge>($"{GameplayConstant.PET_NAME}_{petId}", position, depth: 0);

    /// <param name="position">Where along the road.</param>
    /// <param name="depth">How far toward the viewer.</param>
    /// <param name="enemyType">The kind of foe.</param>
    public static CharacterBridge SpawnEnemy(Vector2 position, float depth, EnemyType enemyType) =>
        Spawn<CharacterBridge>($"{GameplayConstant.ENEMY_NAME}_{enemyType}", position, depth);

    /// <summary>Shoots at the target of a hit from where its attacker holds its weapon.</summary>
    /// <param name="bullet">The key of the shot.</param>
    /// <param name="hit">What it does to its target.</param>
    /// <param name="place">Its place among the shots of one attack, from 0 on.</param>
    public static void Shoot(string bullet, DamageTransfer hit, int place = 0)
    {
        var shooter = hit.SourceDamage;
        var from = shooter.CharacterSpineBridge.Muzzle;
        from.X += shooter.CharacterSpineBridge.Figure.FacesLeft ? place * ShotGap : -place * ShotGap;
        Spawn<Bullet>(bullet, from, shooter.Object.Depth).Launch(hit);
    }

    /// <summary>Shoots from any place of the scene at the target of a hit.</summary>
    public static void Shoot(string bullet, DamageTransfer hit, Vector2 from) =>
        Spawn<Bullet>(bullet, from, hit.SourceDamage.Object.Depth).Launch(hit);

    /// <summary>Shoots from any place of the scene at another one.</summary>
    public static void Shoot(string bullet, DamageTransfer hit, Vector2 from, Vector2 to, float depth) =>
        Spawn<Bullet>(bullet, from, depth).Launch(hit, to, depth);

    /// <summary>Lets something burst.</summary>
    /// <param name="blast">The kind of burst.</param>
    /// <param name="hit">What it does to all who stand in it.</param>
    /// <param name="at">Where.</param>
    /// <param name="depth">How far toward the viewer it is seen.</param>
    public static void Blast(string blast, DamageTransfer hit, Vector2 at, float depth) =>
        Spawn<ExplosionObject>(blast, at, depth).SetDamageTransfer(hit);

    /// <summary>The object that plays a skill for one cast; none if there is no such skill.</summary>
    public static SkillBase? SpawnSkill(int skillId) =>
        Pools.Spawn($"{GameplayConstant.SKILL_NAME}_{skillId}")?.Get<SkillBase>();

    /// <summary>The object that plays a hero's own skill; none if the hero casts it without one.</summary>
    public static HeroSkillBase? SpawnHeroSkill(int heroId) =>
        Pools.Spawn($"{GameplayConstant.PLAYER_SKILL_NAME}_{heroId}")?.Get<HeroSkillBase>();

    /// <summary>Lets a number jump out of a fighter.</summary>
    /// <param name="target">Who was hit.</param>
    /// <param name="stat">How much it lost.</param>
    /// <param name="isCritical">Whether it was a lucky hit.</param>
    /// <param name="isBlow">Whether the hero's own weapon dealt it, and no helper.</param>
    public static void ShowHpTextInGame(CharacterBridge target, BigNumber stat, bool isCritical, bool isBlow)
    {
        var kind = target.CharacterType == CharacterType.Player ? WoundKind.Own : isBlow ? WoundKind.Blow : WoundKind.Help;
        var place = target.ShowHealthTxtPos;
        if (IsWatched && !Singleton.Of<WoundNumbers>().Join(kind, place.X, stat, isCritical))
        {
            Spawn<TextHpInGame>(GameplayConstant.TEXT_HP_IN_GAME, place, target.Object.Depth)
                .InitData(stat, isCritical, kind, target.CharacterSpineBridge.Figure.FacesLeft);
        }
    }

    /// <summary>Shows an effect at a place of the scene, as deep as a fighter stands.</summary>
    /// <param name="effect">The drawing; none shows nothing.</param>
    /// <param name="fighter">Who causes it. It is drawn for who looks to the right.</param>
    /// <param name="at">Where.</param>
    /// <param name="size">Its size as a share of the drawing.</param>
    public static EffectVisual? ShowEffect(string effect, CharacterBridge fighter, Vector2 at, float size = 0.5f) =>
        ShowEffect(effect, at, fighter.Object.Depth, size, fighter.CharacterSpineBridge.Figure.FacesLeft);

    /// <summary>Shows an effect at a place of the scene.</summary>
    /// <param name="effect">The drawing; none shows nothing.</param>
    /// <param name="at">Where; some belong on the ground below that.</param>
    /// <param name="depth">How far toward the viewer.</param>
    /// <param name="size">Its size as a share of the drawing.</param>
    /// <param name="isMirrored">Whether it is turned to the left.</param>
    public static EffectVisual? ShowEffect(string effect, Vector2 at, float depth, float size, bool isMirrored = false)
    {
        if (!IsWatched || effect.Length == 0)
        {
            return null;
        }

        var shown = EffectVisual.Show(Game.Current.Scene.Root, effect, at);
        shown.Object.Position = shown.StandsOnGround ? at with { Y = 0 } : at;
        shown.Object.Depth = depth;
        shown.Object.Scale = new Vector2(isMirrored ? -size : size, size);
        return shown;
    }

    /// <summary>Lets a blow throw off sparks.</summary>
    /// <param name="target">Who was struck.</param>
    /// <param name="isToLeft">Whether the blow goes to the left.</param>
    public static void ShowSparks(CharacterBridge target, bool isToLeft)
    {
        if (IsWatched)
        {
            Spawn<ParticleFlipper>(GameplayConstant.SPARKS, target.ShouldBeHitPos, target.Object.Depth).SetFlip(isToLeft);
        }
    }

    /// <summary>Marks the ground for a while.</summary>
    /// <param name="kind">What struck it: earth, fire, ice or nothing.</param>
    /// <param name="at">Where on the road.</param>
    /// <param name="depth">How far toward the viewer.</param>
    public static void LeaveStain(string kind, float at, float depth)
    {
        if (IsWatched && kind.Length > 0)
        {
            StainHandler.Leave(kind, at, depth);
        }
    }

    /// <summary>Plays one of the sounds of a family, such as blade.</summary>
    public static void PlaySound(string family)
    {
        if (IsWatched && family.Length > 0)
        {
            Game.Current.Sound.PlaySound(Singleton.Of<BlowSounds>().Any(family), BlowSounds.Pitch(family));
        }
    }

    /// <summary>Lets a hero be heard, if it has a voice for that.</summary>
    public static void PlayHeroSound(int heroId, string what)
    {
        if (IsWatched)
        {
            Game.Current.Sound.PlaySound(AudioUtility.GetAudioClip($"hero_{heroId - 100}_{what}"));
        }
    }

    private static T Spawn<T>(string key, Vector2 position, float depth)
        where T : class => Pools.Spawn(key, position, depth)?.Get<T>() ??
        throw new InvalidOperationException($"There is no {typeof(T).Name} under the key {key}.");
}
