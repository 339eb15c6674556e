namespace Character;

/// <summary>Solorin plants his sceptre, and a second later it is day.</summary>
public sealed class Player112SkillState : PlayerSkillState
{
    public override void OnAnimationEvent(string name)
    {
        if (name == CharacterSpineBridge.SkillEvent)
        {
            Blast("blast_hero_112", LoadDamage());
        }
    }

    protected override bool CanBegin() => IsEnemyClose;

    protected override void Begin() => PlayToEnd("skill1");
}
