using System.Text;
using Effect;
using Skill;

namespace Game.Tests.Growth;

public sealed class SkillServiceTests : IDisposable
{
    private readonly TestHost device = new();
    private readonly SkillService skills;

    public SkillServiceTests()
    {
        PlayerService.QuestService.CheatMainQuest(120);
        skills = PlayerService.SkillService;
    }

    public void Dispose() => device.Dispose();

    [Fact]
    public void Skill_damage_and_cooldown_depend_on_the_skill_level_and_on_bonuses()
    {
        Assert.False(skills.TryGetSkillEffectDataMessage(999, out _));
        Assert.Equal((0, 0, ""), (skills.GetCooldownTime(999), skills.GetActivateCooldownTime(999), skills.GetSkillDescription(999)));
        Assert.True(skills.TryGetSkillEffectDataMessage(121, out var dataBefore));
        skills.Skills.OnEarn(121, 2 + 2);
        skills.Skills.EnhanceAll();
        Assert.Equal(2, skills.Skills.GetLevel(121) - 1);

        Singleton.Of<EffectSources>().Add(new EffectSource(EffectGroup.others, static () =>
        [
            new(EffectType.all_skill_change_attack, 0.5f, CalculationType.multiply_add, EffectTarget.hero),
            new(EffectType.skill_damage_change, 0.5f, CalculationType.multiply_add, EffectTarget.hero, EffectTargetId: 121),
            new(EffectType.skill_damage_change, 7, CalculationType.multiply_add, EffectTarget.hero, EffectTargetId: 120),
            new(EffectType.all_skills_cooldown_change, 0.9f, CalculationType.multiply_sub, EffectTarget.hero),
        ]));
        WorldMessenger.Pub(default(ReloadEffectMessage));

        skills.TryGetSkillEffectDataMessage(121, out var dataAfter);
        Assert.Equal(dataBefore.SkillDamage * 1.08 * 2, dataAfter.SkillDamage, 0.01);
        Assert.Equal(dataBefore.Effects[0].EffectValue + 0.004, dataAfter.Effects[0].EffectValue, 0.0001);
        Assert.Equal(dataBefore.SkillCooldown * 0.2f, skills.GetCooldownTime(121), 0.001);
        Assert.Equal((dataBefore.SkillDuration, dataBefore.SkillInterval), (dataAfter.SkillDuration, dataAfter.SkillInterval));
    }

    [Fact]
    public void Every_skill_has_a_complete_description_in_all_languages()
    {
        device.Wait(LocalizeService.Initialize());
        foreach (var language in LocalizeService.AvailableLocales)
        {
            LocalizeService.SelectLocalize(language);
            Assert.All(skills.Skills.Table.Ids, id => Assert.Matches("^[^#{}]*%[^{}]*$", skills.GetSkillDescription(id)));
        }
    }

    [Fact]
    public void Skills_are_saved_in_a_fixed_format()
    {
        skills.Skills.OnEarn(105, 3);
        skills.Skills.Equip(105, 2);
        skills.OnChangeAutoSkill(false);

        var savedText = Encoding.UTF8.GetString(SavedFields.Write(
            Singleton.Of<PlayerSaveLoadService>().SkillCollection.SnapshotFromDevice!, forDevice: false));

        Assert.Contains(
            """
            "skill_owned":{"105":{"skill_id":105,"number":3,"level":1}},"skill_slot":{"1":{"slot":1,"skill_id":-1},"2":{"slot":2,"skill_id":105},
            """, savedText);
        Assert.EndsWith(""" "auto_skill":false} """.Trim(), savedText);
    }
}
