namespace Skill;

/// <summary>
/// A hero's own skill that is played by a pooled object. It ends when its hero is removed, and not together with the
/// skills of the skill bar.
/// </summary>
public abstract class HeroSkillBase(int heroId) : SkillBase(heroId, sound: "")
{
    private const int AllHeroesId = -1;

    protected override void Created()
    {
        base.Created();
        MessengerExtension.Sub(this, MessageId.hero_skill_force_end, hero => OnSkillHeroForceEnd((int)hero));
    }

    protected override void OnForceRemoveActiveSkill()
    {
    }

    protected override void PublishExit() => MessengerExtension.Pub(MessageId.hero_skill_exit, SkillId);

    private void OnSkillHeroForceEnd(int heroId)
    {
        if (heroId == AllHeroesId || heroId == SkillId)
        {
            ExitStatus();
        }
    }
}
