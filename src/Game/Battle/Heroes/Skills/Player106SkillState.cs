/*
 * Runs the cast as a coroutine rather than by animation events: a circle, then stars, then the
 * explosion, after which it ends the cast itself. If the cast ends sooner, OnExit stops the
 * coroutine, so no explosion follows.
 */
using Gameplay;
using Skill;

namespace Character;

/// <summary>The skill of hero 106: stars rise, and fall down on the enemies around after a while.</summary>
public sealed class Player106SkillState : PlayerSkillState
{
    private Coroutine castCoroutine;
    private EffectVisualHandle circle;
    private EffectVisualHandle star;

    protected override bool CanBegin() => true;

    protected override void Begin()
    {
        Play("skill1");
        castCoroutine = CharacterBridge.StartCoroutine(SpawnEffect());
    }

    protected override void OnExit()
    {
        castCoroutine.Stop();
        circle.Finish();
        star.Finish();
    }

    private IEnumerator<Wait> SpawnEffect()
    {
        GameplayCamera.Shake(CameraShakeLevel.Level2);
        var hit = LoadDamage();
        circle = ShowLoopingEffect("skills/hero_106_start");
        yield return Wait.Seconds(1 / CastSpeed);
        circle.Finish();
        star = ShowLoopingEffect("skills/hero_106_middle");
        // With a cast speed of 1 the explosion comes after 1 + 1.9 = 2.9 seconds, with 2 after
        // 1.45.
        yield return Wait.Seconds(1.9 / CastSpeed);
        CreateExplosion("blast_hero_106", hit);
        GameplayCamera.Shake(CameraShakeLevel.Level3);
        ExitStatus();
    }
}
