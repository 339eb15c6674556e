namespace Character;

/// <summary>Tidabel leaps up and fires all round.</summary>
public sealed class Player103SkillState : PlayerSkillState
{
    public override void OnAnimationEvent(string name)
    {
        if (name == CharacterSpineBridge.SkillEvent)
        {
            Blast("blast_hero_103", LoadDamage());
        }
    }

    protected override bool CanBegin() => IsEnemyClose;

    protected override void Begin() => PlayToEnd("skill1");
}
