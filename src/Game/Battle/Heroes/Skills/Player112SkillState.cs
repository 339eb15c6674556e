namespace Character;

/// <summary>Solorin plants his sceptre, and a second later it is day.</summary>
public sealed class Player112SkillState : PlayerSkillState
{
    private const float DISTANCE_TO_USE_SKILL = 15;

    public override void OnAnimationEvent(string name)
    {
        if (name == CharacterSpineBridge.SkillEvent)
        {
            Blast("blast_hero_112", LoadDamage());
        }
    }

    protected override bool CanBegin() => IsNear(Enemy, DISTANCE_TO_USE_SKILL);

    protected override void Begin() => PlayToEnd("skill1");
}
