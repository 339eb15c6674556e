using Skill;

namespace Character;

/// <summary>Mumbel gets so strong that each blow reaches others too. He fights on while it lasts.</summary>
public sealed class Player102SkillState : PlayerSkillState
{
    private const int VfxTrack = 0;
    private const double CastTime = 1;
    private readonly Action goOn;
    private Routine cast;
    private LastingEffect aura;

    public Player102SkillState() => goOn = () => Actions.Skill = false;

    // He leaves the state long before it is over.
    public override void ExitBehaviour(CharacterState toState) => cast.Stop();

    protected override bool CanBegin() => true;

    protected override void Begin()
    {
        Play("skill");
        Spine.Figure.Play("vfx", track: VfxTrack);
        aura = ShowLasting("skills/hero_102_aura");
        SkillData.TriggerEffectForSelf(CharacterBridge);
        MessengerExtension.Pub(MessageId.hero_skill_enter, CharacterBridge.HeroId);
        cast = CharacterBridge.After(CastTime / CastSpeed, goOn);
    }

    protected override void OnExit()
    {
        cast.Stop();
        aura.Finish();
        Spine.Figure.Clear(VfxTrack, softly: true);
        SkillData.RemoveEffectForSelf(CharacterBridge);
    }
}
