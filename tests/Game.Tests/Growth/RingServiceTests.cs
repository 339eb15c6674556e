using Character;
using Effect;
using Player.Message;
using Ring;
using Ring.Message;
using Utils;

namespace Game.Tests.Growth;

public sealed class RingServiceTests : IDisposable
{
    private readonly Stage device = new();
    private readonly RingService rings = PlayerService.RingService;

    private static BigNumber Attack => PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack);

    private static int Dust => PlayerService.MoneyService.GetMoney(MoneyType.ring_dust).GetValueInInteger();

    public void Dispose() => device.Dispose();

    [Fact]
    public void A_worn_ring_moves_the_hero_and_each_star_moves_it_further()
    {
        var told = new List<string>();
        WorldMessenger.Sub<PlayerStatChange>(() => told.Add("stats"));
        WorldMessenger.Sub<RingEnhanceMessage>(() => told.Add("star"));
        var bare = Attack;
        var ring = rings.CheatForge(RarityEnum.common, 11);
        Assert.Equal(bare, Attack);

        Assert.Equal(LogicCode.SUCCESS, rings.EquipRing(ring.Id).LogicCode);
        var worn = Attack;
        Assert.True(worn > bare);
        Assert.Equal(LogicCode.RING_NOT_OWNED, rings.EquipRing(7).LogicCode);
        Assert.True(rings.IsEquipping(ring.Id));

        var skill = ring.RingEffects[^1].Effect;
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, rings.EnhanceRing(ring.Id).LogicCode);
        PlayerService.MoneyService.AddMoney(MoneyType.ring_dust, 10);
        told.Clear();
        Assert.Equal(LogicCode.SUCCESS, rings.EnhanceRing(ring.Id).LogicCode);
        Assert.Equal(["stats", "star"], told);
        Assert.Equal(0, Dust);

        // The ring gave 13 %, and a star adds 1 %.
        Assert.Equal(13, (worn - bare) / (Attack - worn), 0.01);
        Assert.Equal(skill, ring.RingEffects[^1].Effect);

        // Dismantling takes off a worn ring, and also gives back the dust that its star has cost.
        Assert.Equal(LogicCode.SUCCESS, rings.DismantleRing(ring.Id).LogicCode);
        Assert.Equal((40, bare), (Dust, Attack));
        Assert.Null(rings.GetEquippingRing());
        Assert.Equal(LogicCode.RING_NOT_OWNED, rings.DismantleRing(ring.Id).LogicCode);
    }

    // The skills of rings that players have forged are saved as bonuses for "self".
    [Theory]
    [InlineData(RarityEnum.common, 2, StatType.critical_damage)]
    [InlineData(RarityEnum.uncommon, 3, StatType.health_regen)]
    [InlineData(RarityEnum.epic, 8, StatType.attack_speed)]
    [InlineData(RarityEnum.exotic, 14, StatType.critical_damage)]
    public void The_skill_of_a_worn_ring_raises_the_heros_stat(RarityEnum rarity, int skillId, StatType stat)
    {
        PlayerRing ring;
        do
        {
            ring = rings.CheatForge(rarity, 10);
        }
        while (ring.RingSkillId != skillId);

        var stats = PlayerService.PlayerStatsService;
        rings.EquipRing(ring.Id);
        var worn = stats.GetPlayerStat(stat);
        ring.RingEffects.Clear();
        rings.EquipRing(ring.Id);
        Assert.True(worn > stats.GetPlayerStat(stat));
    }

    [Fact]
    public void Two_rings_of_one_second_are_two_and_each_lights_its_dot_until_it_was_seen()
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
    public void What_changes_the_same_thing_stands_together_and_is_read_as_one()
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
    public void Stars_have_no_end(int star, int nextCost, int dustBack)
    {
        Assert.Equal(nextCost, rings.Config.GetRingEnhanceCost(star + 1));
        Assert.Equal(dustBack, rings.Config.GetRingDismantleReturn(star));
    }
}
