namespace Character;

/// <summary>Tidabel leaps up and fires all round.</summary>
public sealed class Player103SkillState : PlayerSkillState
{
    private const float DISTANCE_TO_USE_SKILL = 15;

    public override void OnAnimationEvent(string name)
    {
        if (name == CharacterSpineBridge.SkillEvent)
        {
            Blast("blast_hero_103", LoadDamage());
        }
    }

    protected override bool CanBegin() => IsNear(Enemy, DISTANCE_TO_USE_SKILL);

    protected override void Begin() => PlayToEnd("skill1");
}
