using Character;
using Effect;
using Player.Message;
using Ring;
using Ring.Message;
using Utils;

namespace Game.Tests.Growth;

public sealed class RingServiceTests : IDisposable
{
    private readonly TestHost device = new();
    private readonly RingService rings = PlayerService.RingService;

    private static BigNumber Attack => PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack);

    private static int Dust => PlayerService.MoneyService.GetMoney(MoneyType.ring_dust).GetValueInInteger();

    public void Dispose() => device.Dispose();

    [Fact]
    public void An_equipped_ring_and_its_stars_raise_the_stats_until_it_is_dismantled()
    {
        var messages = new List<string>();
        WorldMessenger.Sub<PlayerStatChange>(() => messages.Add("stats"));
        WorldMessenger.Sub<RingEnhanceMessage>(() => messages.Add("star"));
        var attackWithoutRing = Attack;
        var ring = rings.CheatForge(RarityEnum.common, 11);
        Assert.Equal(attackWithoutRing, Attack);

        Assert.Equal(LogicCode.SUCCESS, rings.EquipRing(ring.Id).LogicCode);
        var equippedValue = Attack;
        Assert.True(equippedValue > attackWithoutRing);
        Assert.Equal(LogicCode.RING_NOT_OWNED, rings.EquipRing(7).LogicCode);
        Assert.True(rings.IsEquipping(ring.Id));

        var skill = ring.RingEffects[^1].Effect;
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, rings.EnhanceRing(ring.Id).LogicCode);
        PlayerService.MoneyService.AddMoney(MoneyType.ring_dust, 10);
        messages.Clear();
        Assert.Equal(LogicCode.SUCCESS, rings.EnhanceRing(ring.Id).LogicCode);
        Assert.Equal(["stats", "star"], messages);
        Assert.Equal(0, Dust);

        // The ring gave 13 %, and a star adds 1 %.
        Assert.Equal(13, (equippedValue - attackWithoutRing) / (Attack - equippedValue), 0.01);
        Assert.Equal(skill, ring.RingEffects[^1].Effect);

        // Dismantling unequips the ring, and also returns the dust that its star has cost.
        Assert.Equal(LogicCode.SUCCESS, rings.DismantleRing(ring.Id).LogicCode);
        Assert.Equal((40, attackWithoutRing), (Dust, Attack));
        Assert.Null(rings.GetEquippingRing());
        Assert.Equal(LogicCode.RING_NOT_OWNED, rings.DismantleRing(ring.Id).LogicCode);
    }

    // The skill of a ring is saved as a bonus with the target "self", which has to count for the hero.
    [Theory]
    [InlineData(RarityEnum.common, 2, StatType.critical_damage)]
    [InlineData(RarityEnum.uncommon, 3, StatType.health_regen)]
    [InlineData(RarityEnum.epic, 8, StatType.attack_speed)]
    [InlineData(RarityEnum.exotic, 14, StatType.critical_damage)]
    public void The_skill_of_an_equipped_ring_raises_a_stat_of_the_hero(RarityEnum rarity, int skillId, StatType stat)
    {
        PlayerRing ring;
        do
        {
            ring = rings.CheatForge(rarity, 10);
        }
        while (ring.RingSkillId != skillId);

        var stats = PlayerService.PlayerStatsService;
        rings.EquipRing(ring.Id);
        var equippedValue = stats.GetPlayerStat(stat);
        ring.RingEffects.Clear();
        rings.EquipRing(ring.Id);
        Assert.True(equippedValue > stats.GetPlayerStat(stat));
    }

    [Fact]
    public void Rings_forged_in_the_same_second_have_different_ids_and_red_dots()
    {
        Assert.True(rings.IsAllRingIdSeen());
        PlayerRing[] forged = [rings.CheatForge(RarityEnum.exotic, 1), rings.CheatForge(RarityEnum.rare, 1)];
        Assert.Equal(forged, rings.GetAllRings());
        Assert.All(forged, static ring => Assert.Contains(ring.RingSkillId, ring.Rarity == RarityEnum.rare ? [5, 6] : new[] { 13, 14 }));
        rings.SeeRing(forged[0].Id);
        Assert.False(rings.IsAllRingIdSeen());
        rings.SeeRing(forged[1].Id);
        Assert.True(rings.IsAllRingIdSeen());
    }

    [Fact]
    public void Effects_on_the_same_stat_are_sorted_together_and_displayed_as_one()
    {
        var ring = new PlayerRing { Level = 1 };
        foreach (var (type, stat, value) in new[]
        {
            (EffectType.stat_change, StatType.attack, 0.1f), (EffectType.stat_change, StatType.attack_speed, 0.2f),
            (EffectType.stat_change, StatType.attack, 0.05f), (EffectType.campaign_gold_earn, default, 0.3f),
        })
        {
            ring.RingEffects.Add(new EffectDataSave
            {
                Effect = new EffectData(type, value, CalculationType.multiply_add, EffectTarget.hero, EffectTargetId: (int)stat),
            });
        }

        ring.SortEffects();
        Assert.Equal([0.1f, 0.05f, 0.2f, 0.3f], ring.RingEffects.Select(static saved => saved.Effect.EffectValue));
        Assert.Equal([0.3f, 0.2f, 0.15f], ring.GetEffects().Select(static effect => MathF.Round(effect.EffectValue, 4)));

        // The ring's own skill comes first, with the effects of the same kind added to it.
        ring.RingEffects.Add(new EffectDataSave
        {
            Effect = EffectData.OfStat(StatType.attack_speed, 0.1f) with { EffectTarget = EffectTarget.self },
        });
        Assert.Equal([0.3f, 0.3f, 0.15f], ring.GetEffects().Select(static effect => MathF.Round(effect.EffectValue, 4)));
        Assert.Equal((int)StatType.attack_speed, ring.GetEffects().First().EffectTargetId);
    }

    [Theory]
    [InlineData(0, 10, 30)]
    [InlineData(1, 15, 40)]
    [InlineData(50, 260, 6655)]
    [InlineData(52, 270, 7165)]
    public void Prices_of_ring_stars_continue_past_the_end_of_the_table(int star, int nextCost, int dustBack)
    {
        Assert.Equal(nextCost, rings.Config.GetRingEnhanceCost(star + 1));
        Assert.Equal(dustBack, rings.Config.GetRingDismantleReturn(star));
    }
}
