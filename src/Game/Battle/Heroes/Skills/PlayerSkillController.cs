namespace Character;

/// <summary>Casts a hero's own skill that is a state of the hero, not a separate object.</summary>
/// <remarks>A hero that is spawned begins with its skill on cooldown.</remarks>
public sealed class PlayerSkillController(PlayerSkillState skillState) : HeroSkillController
{
    protected override void Enabled()
    {
        if (IsSkillUnlocked)
        {
            OnUseSkill(startsAtOnce: true);
        }
    }

    protected override void Step(float dt) => skillState.Step(dt);

    protected override void OnHeroEnhanced()
    {
        base.OnHeroEnhanced();
        LoadSkillData();
    }

    protected override bool TryCast()
    {
        OnUseSkill();
        skillState.EnterStatus(SkillData);
        return true;
    }
}
