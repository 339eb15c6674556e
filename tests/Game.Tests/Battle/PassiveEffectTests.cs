using Character;
using Effect;
using Messengers;

namespace Game.Tests.Battle;

public sealed class PassiveEffectTests : IDisposable
{
    private readonly TestHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void Lasting_bonuses_count_after_the_reload_message()
    {
        var bonuses = new List<EffectData>();
        Singleton.Of<EffectSources>().Add(new EffectSource(EffectGroup.others, () => bonuses));
        var effects = PlayerService.EffectService;
        var changeCount = 0;
        MessengerExtension.Sub(MessageId.effect_passive_changed, _ => changeCount++);
        Assert.Equal((30, 10, 20, 1), (
            effects.GetBossBattleTime(30), effects.GetCharacterMoveSpeed(EffectTarget.hero, 10),
            effects.GetAllSkillsCooldownChange(20), effects.GetAllSkillChangeAttack(1, 105)));

        bonuses.AddRange(
        [
            new(EffectType.boss_battle_time, 5, CalculationType.add, EffectTarget.hero),
            new(EffectType.boss_battle_time, 0.1f, CalculationType.multiply_add, EffectTarget.hero),
            new(EffectType.move_speed, 0.1f, CalculationType.multiply_add, EffectTarget.hero),
            new(EffectType.move_speed, 0.5f, CalculationType.multiply_sub, EffectTarget.enemy),
            new(EffectType.move_speed, 0.1f, CalculationType.multiply_add, EffectTarget.hero),
            new(EffectType.all_skills_cooldown_change, 0.25f, CalculationType.multiply_sub, EffectTarget.hero),
            new(EffectType.all_skill_change_attack, 0.5f, CalculationType.multiply_add, EffectTarget.hero),
            new(EffectType.skill_damage_change, 0.5f, CalculationType.multiply_add, EffectTarget.hero, EffectTargetId: 105),
            new(EffectType.skill_damage_change, 7, CalculationType.multiply_add, EffectTarget.hero, EffectTargetId: 106),
        ]);
        Assert.Equal(30, effects.GetBossBattleTime(30));
        WorldMessenger.Pub(default(ReloadEffectMessage));

        Assert.Equal(1, changeCount);
        Assert.Equal(38.5f, effects.GetBossBattleTime(30), 3);
        Assert.Equal(12.1f, effects.GetCharacterMoveSpeed(EffectTarget.hero, 10), 3);
        Assert.Equal(15, effects.GetAllSkillsCooldownChange(20), 3);
        Assert.Equal(2, effects.GetAllSkillChangeAttack(1, 105), 3);
    }

    [Fact]
    public void Effect_texts_contain_the_name_and_the_change_of_a_value()
    {
        host.Wait(LocalizeService.Initialize());
        LocalizeService.SelectLocalize(LocalizeService.AvailableLocales.First(static locale => locale.Identifier == "en"));

        Assert.Equal(
            ["Attack +5%", "Critical chance +12.5%", "Attack +12.5", "Skill cooldown −20%", "Time for bosses +5 s",
                "Skills are ready 3 s sooner", "Damage of Anvil Drop +30%"],
            new EffectData[]
            {
                EffectData.OfStat(StatType.attack, 0.05f),
                EffectData.OfStat(StatType.critical_chance, 0.125f, CalculationType.add),
                EffectData.OfStat(StatType.attack, 12.5f, CalculationType.add),
                new(EffectType.all_skills_cooldown_change, 0.2f, CalculationType.multiply_sub, EffectTarget.hero),
                new(EffectType.boss_battle_time, 5, CalculationType.add, EffectTarget.hero),
                new(EffectType.cooldown_all_skills, 3, CalculationType.sub, EffectTarget.self),
                new(EffectType.skill_damage_change, 0.3f, CalculationType.add, EffectTarget.hero, EffectTargetId: 107),
            }.Select(static effect => effect.GetDescription()));
        Assert.Equal(("Attack", "5%"), (
            (EffectData.OfStat(StatType.attack, 0.05f) with { EffectType = EffectType.base_stat_change }).GetDetail(),
            EffectData.OfStat(StatType.attack, 0.05f).GetDescriptionValue()));
        Assert.Equal(("Skills are ready sooner", "−3 s"), GetTexts(
            new EffectData(EffectType.cooldown_all_skills, 3, CalculationType.sub, EffectTarget.self)));
        Assert.Equal(("One rarity up", ""), GetTexts(
            new EffectData(EffectType.ring_rarity_up, 1, CalculationType.add, EffectTarget.self)));

        static (string Name, string Change) GetTexts(EffectData effect) => (effect.GetDetail(), effect.GetSignedValue());
    }
}
