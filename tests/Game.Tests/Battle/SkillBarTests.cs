using Direction.Message;
using Effect;
using Gameplay.Mode.Message;
using Messengers;
using Skill;

namespace Game.Tests.Battle;

/// <summary>Most tests cast skill 104, which lasts 8 seconds and then cools down for 12.</summary>
public sealed class SkillBarTests : IDisposable
{
    private readonly Arena arena = new();
    private readonly List<int> castSkillIds = [];
    private readonly SkillManager manager = SingleBehaviour.Of<SkillManager>();

    public SkillBarTests()
    {
        MessengerExtension.Sub(MessageId.skill_active, skill => castSkillIds.Add((int)skill));
        PlayerService.SkillService.OnChangeAutoSkill(false);
        arena.SpawnHero();
        arena.RunSeconds(1);
    }

    private static SkillService Skills => PlayerService.SkillService;

    public void Dispose() => arena.Dispose();

    [Fact]
    public void The_cooldown_begins_when_the_cast_has_ended()
    {
        Assert.True(manager.ActiveSkill(104));
        var checker = manager.GetChecker(104)!;
        arena.RunSeconds(4);
        Assert.Equal((12, false), (checker.RemainTime, checker.IsCoolingDown));
        Assert.Equal(0.5, checker.CastShareLeft, 0.02);
        Assert.False(manager.ActiveSkill(104));

        arena.RunSeconds(4 + 6);
        Assert.Equal(6, checker.RemainTime, 0.1);
        Assert.Equal((0, 0.5), (checker.CastShareLeft, Math.Round(checker.CooldownShareLeft, 1)));
        Assert.False(manager.ActiveSkill(104));
        Assert.True(arena.RunUntil(() => manager.ActiveSkill(104), 7));
        Assert.Equal([104, 104], castSkillIds);
    }

    [Fact]
    public void A_skill_that_cannot_begin_starts_no_cooldown()
    {
        Assert.False(manager.ActiveSkill(103));
        Assert.Null(manager.GetChecker(103));
        arena.SpawnEnemy(2);
        arena.RunSeconds(0.5);
        Assert.True(manager.ActiveSkill(103));
    }

    [Fact]
    public void Automatic_casting_starts_one_skill_at_a_time()
    {
        Equip(104, 2);
        Equip(101, 4);
        Equip(102, 5);
        arena.RunSeconds(1);
        Assert.Empty(castSkillIds);

        Skills.OnChangeAutoSkill(true);
        Assert.True(arena.RunUntil(() => castSkillIds.Count > 0, 0.05));
        Assert.Equal([104], castSkillIds);
        arena.RunSeconds(0.05);
        Assert.Equal([104, 101, 102], castSkillIds);
    }

    [Fact]
    public void A_skill_that_is_equipped_again_continues_its_cooldown()
    {
        Equip(104, 1);
        manager.ActiveSkill(104);
        arena.RunSeconds(8 + 4);
        Skills.Skills.UnEquip(104);
        arena.RunSeconds(2);
        Skills.Skills.Equip(104, 3);
        Assert.Equal(8, manager.GetChecker(104)!.RemainTime, 0.1);

        // A cooldown that runs out while the skill is unequipped doesn't continue.
        arena.RunSeconds(8.2);
        Assert.True(manager.ActiveSkill(104));
        arena.RunSeconds(8.1);
        Skills.Skills.UnEquip(104);
        arena.RunSeconds(14);
        Skills.Skills.Equip(104, 1);
        Assert.Null(manager.GetChecker(104));
    }

    [Fact]
    public void Quick_equip_does_not_extend_a_cooldown()
    {
        Equip(104, 2);
        manager.ActiveSkill(104);
        arena.RunSeconds(8 + 4);
        Skills.Skills.QuickEquip();
        Assert.Equal(104, Skills.Skills.GetIdInSlot(1));
        Assert.True(arena.RunUntil(() => manager.ActiveSkill(104), 9));
        arena.RunSeconds(8 + 11);
        Skills.Skills.QuickEquip();
        Assert.Equal(1, manager.GetChecker(104)!.RemainTime, 0.2);
    }

    [Fact]
    public void Effects_can_shorten_one_cooldown_or_all()
    {
        manager.ActiveSkill(104);
        manager.ActiveSkill(101);
        var (longCooldown, shortCooldown) = (manager.GetChecker(104)!, manager.GetChecker(101)!);
        Shorten(EffectType.cooldown_longest_skill, skill: 0);
        Assert.Equal((9, 9), (longCooldown.RemainTime, shortCooldown.RemainTime));
        Shorten(EffectType.cooldown_longest_skill, skill: 104);
        Assert.Equal((9, 6), (longCooldown.RemainTime, shortCooldown.RemainTime));
        Shorten(EffectType.cooldown_all_skills, skill: 0);
        Assert.Equal((6, 3), (longCooldown.RemainTime, shortCooldown.RemainTime));

        WorldMessenger.Pub(default(SkillRemoveAllActiveObjectMessage));
        WorldMessenger.Pub(default(SkillRefreshColldownNewModeMessage));
        Assert.True(manager.ActiveSkill(104) && manager.ActiveSkill(101));

        static void Shorten(EffectType type, int skill) => MessengerExtension.Pub(
            MessageId.effect_cooldown_skill_effect_active,
            new EffectData(type, 3, CalculationType.sub, EffectTarget.self, EffectTargetId: skill));
    }

    [Fact]
    public void The_skill_bar_shows_equipped_skills_and_reacts_to_clicks()
    {
        List<GoToItemMessage> openedItems = [];
        WorldMessenger.Sub<GoToItemMessage>(openedItems.Add);
        Equip(104, 2);
        var bar = arena.Game.Interface.Add(new SkillBarUI());
        UISkillElement[] slots = [.. bar.Children.OfType<UISkillElement>()];
        Assert.Equal([-1, 104, -1, -1, -1, -1], slots.Select(static slot => slot.SkillId));

        slots[0].Click();
        slots[1].Click();
        slots[1].Click();
        Assert.Equal([new GoToItemMessage(SheetType.sheet_skill, -1)], openedItems);
        Assert.Equal([104], castSkillIds);

        Equip(101, 1);
        Skills.Skills.UnEquip(104);
        Assert.Equal([101, -1], slots.Take(2).Select(static slot => slot.SkillId));
        Assert.False(Skills.GetAutoSkill());
        bar.Children.OfType<BaseButtonUI>().First().Click();
        Assert.True(Skills.GetAutoSkill());
    }

    private static void Equip(int skill, int slot)
    {
        Skills.Skills.OnEarn(skill, 1);
        Skills.Skills.Equip(skill, slot);
    }
}
