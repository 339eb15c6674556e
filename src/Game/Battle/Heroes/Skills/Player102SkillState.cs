using Effect;
using Skill;

namespace Character;

/// <summary>The skill of hero 102: a buff with which each attack also hits other enemies.</summary>
public sealed class Player102SkillState : PlayerSkillState
{
    private const int VfxTrack = 0;
    private const double CastTime = 1;
    private readonly Action resumeAttacks;
    private Coroutine resumeDelay;
    private EffectVisualHandle aura;

    public Player102SkillState() => resumeAttacks = () => Actions.Skill = false;

    private EffectGiver Giver => new(EffectGiverType.hero_skill, CharacterBridge.HeroId);

    // The buff normally outlasts this state, as the hero fights on with it. Only an interrupted cast ends it here.
    public override void ExitBehaviour(CharacterState toState)
    {
        if (Actions.Skill)
        {
            ExitStatus();
        }
    }

    protected override bool CanBegin() => true;

    protected override void Begin()
    {
        Play("skill");
        Spine.Figure.Play("vfx", track: VfxTrack);
        aura = ShowLoopingEffect("skills/hero_102_aura");
        SkillData.TriggerEffectForSelf(CharacterBridge, Giver.Type);
        MessengerExtension.Pub(MessageId.hero_skill_enter, CharacterBridge.HeroId);
        resumeDelay = CharacterBridge.After(CastTime / CastSpeed, resumeAttacks);
    }

    protected override void OnExit()
    {
        resumeDelay.Stop();
        aura.Finish();
        Spine.Figure.Clear(VfxTrack, softly: true);
        CharacterBridge.CharacterEffectBridge.RemoveEffects(Giver);
    }
}
