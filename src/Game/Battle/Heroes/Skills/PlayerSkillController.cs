namespace Character;

/// <summary>Casts the own skill of a hero who plays it with its whole body, whenever it is ready.</summary>
/// <remarks>Whoever comes into battle rests first.</remarks>
public sealed class PlayerSkillController(PlayerSkillState skillState) : HeroSkillController
{
    protected override void Enabled()
    {
        if (IsSkillUnlocked)
        {
            OnUseSkill(canCount: true);
        }
    }

    protected override void Step(float dt) => skillState.Step(dt);

    protected override void OnHeroEnhanced()
    {
        base.OnHeroEnhanced();
        LoadSkillMessage();
    }

    protected override bool TryCast()
    {
        OnUseSkill();
        skillState.EnterStatus(SkillMessage);
        return true;
    }
}
