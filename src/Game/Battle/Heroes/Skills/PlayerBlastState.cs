namespace Character;

/// <summary>A hero's skill that consists of one explosion around the hero.</summary>
/// <param name="blast">The kind of explosion.</param>
public abstract class PlayerBlastState(string blast) : PlayerSkillState
{
    // The explosion hits on both sides, so the hero can look at its next target meanwhile.
    public override bool CanTurn => true;

    public override void OnAnimationEvent(string name)
    {
        if (name == CharacterSpineBridge.SkillEvent)
        {
            CreateExplosion(blast, LoadDamage());
        }
    }

    protected override bool CanBegin() => IsEnemyClose;

    protected override void Begin() => PlayAndExit("skill1");
}
