/*
 * Builds the scene object of a hero from its id. The id is matched to an attack row of the battle
 * tables, and the two together decide which variants of the animation bridge, attack state and
 * skill the hero gets; the other components are of the same types for each hero. The skill state
 * is created once and handed to both the state controller and the skill controller, so that both
 * work on the same object.
 */
using System.Globalization;
using Character.UI;
using SkiaSharp;

namespace Character;

/// <summary>Builds heroes for battle.</summary>
public static class HeroTemplate
{
    private const double RemovalDelay = 2;
    private static readonly SKColor HealthBarColor = new(0xFF5CD65A);

    /// <summary>Builds a hero by its id, or returns null if there is no such hero.</summary>
    public static SceneObject? Build(string id)
    {
        var config = Singleton.Of<LoadResourceService>().LoadCsv<BattleConfigData>();
        // Text that isn't a whole number and a number without an attack row both give null, before
        // any part of the hero is created.
        if (!int.TryParse(id, CultureInfo.InvariantCulture, out var heroId) ||
            config.GetHeroAttack(heroId) is not { } attack)
        {
            return null;
        }

        var key = $"hero_{id}";
        var skill = CreateSkill(heroId);
        // An empty bullet marks a melee hero, and only those get a trail.
        var visual = new FigureVisual($"heroes/{key}") { HasTrail = attack.Bullet.Length == 0 };
        return new SceneObject(key)
        {
            Components =
            [
                visual,
                HitArea.CreateForBody(new Vector2(1, 2.4f)),
                new CharacterBridge { CharacterType = CharacterType.Player, HeroId = heroId },
                heroId == 110
                    ? new Player110SpineBridge(visual, config.GetCues(key))
                    : new CharacterSpineBridge(visual, config.GetCues(key), attack.OverlayMotion),
                new PlayerStatsBridge(),
                new PlayerDamageBridge(),
                new CharacterEffectBridge(),
                new PlayerBehaviour(),
                new CharacterStateController(
                    new AppearState(), new IdleState(), new PlayerRunState(), new PlayerDashState(),
                    heroId == 102 ? new Player102AttackState(attack) : new PlayerAttackState(attack),
                    skill, new FreezeState(), new DieState(RemovalDelay)),
                new PlayerSkillController(skill),
                new PetManager(),
                new UiHealthBar(HealthBarColor, alwaysShow: true),
            ],
        };
    }

    /// <summary>
    /// A hero needs a case here as well as its attack row: Build returns null only for a missing
    /// row, and lets this exception through to its caller.
    /// </summary>
    private static PlayerSkillState CreateSkill(int heroId) => heroId switch
    {
        101 => new Player101SkillState(),
        102 => new Player102SkillState(),
        103 => new Player103SkillState(),
        104 => new Player104SkillState(),
        105 => new Player105SkillState(),
        106 => new Player106SkillState(),
        107 => new Player107SkillState(),
        108 => new Player108SkillState(),
        109 => new Player109SkillState(),
        110 => new Player110SkillState(),
        111 => new Player111SkillState(),
        112 => new Player112SkillState(),
        _ => throw new ArgumentOutOfRangeException(nameof(heroId), heroId, "This hero has no skill."),
    };
}
