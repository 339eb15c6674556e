namespace Character;

/// <summary>A hero who blasts all that is close, in one moment of their motion.</summary>
/// <param name="blast">The blast's key.</param>
public abstract class PlayerBlastState(string blast) : PlayerSkillState
{
    public override void OnAnimationEvent(string name)
    {
        if (name == CharacterSpineBridge.SkillEvent)
        {
            Blast(blast, LoadDamage());
        }
    }

    protected override bool CanBegin() => IsEnemyClose;

    protected override void Begin() => PlayToEnd("skill1");
}
