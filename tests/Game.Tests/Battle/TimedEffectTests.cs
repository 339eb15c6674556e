using Effect;
using Messengers;

namespace Game.Tests.Battle;

public sealed class TimedEffectTests : IDisposable
{
    private const float Step = 0.02f;
    private readonly TempFolder folder = new();
    private readonly TestHost host;
    private readonly TestOwner owner = new();
    private readonly TimedEffect effect;

    public TimedEffectTests()
    {
        host = new TestHost(folder);
        effect = new TimedEffect(owner);
    }

    public void Dispose()
    {
        host.Dispose();
        folder.Dispose();
    }

    [Theory]
    [InlineData("stat_change:attack:0.5:multiply_add:self:3:1", 1)]
    [InlineData("move_speed::0.5:multiply_add:self:3:1", 3)]
    [InlineData("attack_range::2:add:self:3", 1)]
    [InlineData("campaign_gold_earn::0.5:multiply_add:hero:3:1", 3)]
    [InlineData("hero_dodge::0.2:add:hero:3:1", 3)]
    [InlineData("pet_stat_change:attack:0.2:multiply_add:other:3:1", 1)]
    [InlineData("pet_type_attack_speed_change:wolf:0.2:multiply_add:other:3", 1)]
    [InlineData("pet_type_attack_change:wolf:0.2:multiply_add:other:3", 1)]
    public void Ending_an_effect_undoes_all_of_its_changes(string row, int maxChanges)
    {
        var activeChanges = new List<EffectData>();
        var maxActiveChanges = 0;
        owner.Changed = Change;
        WorldMessenger.Sub<EffectCampaignGoldEarnMessage>(message => Change(message.EffectData, message.IsActive));
        Subscribe<EffectHeroDodgeMessage>(MessageId.effect_hero_dodge_active, message => Change(message.EffectData, message.IsActive));
        Subscribe<EffectPetStatChangeMessage>(
            MessageId.effect_pet_stat_change_active, message => Change(message.EffectData, message.IsActive));
        Subscribe<EffectPetTypeAttackSpeedChangeMessage>(
            MessageId.effect_pet_type_attack_speed_active, message => Change(message.EffectData, message.IsActive));
        Subscribe<EffectPetTypeStatChangeMessage>(
            MessageId.effect_pet_type_stat_change_active, message => Change(message.EffectData, message.IsActive));
        var data = ReadEffect(row);

        effect.EnterStatus(data);
        Advance(1.5f);
        effect.EnterStatus(data with { EffectValue = 0.1f });
        Assert.All(activeChanges, static change => Assert.Equal(0.1f, change.EffectValue));
        Advance(2.95f);
        Assert.Equal(maxChanges, maxActiveChanges);
        Assert.False(effect.StatusExited);
        Advance(0.1f);
        Assert.True(effect.StatusExited);
        Assert.Empty(activeChanges);
        effect.ExitStatus();
        effect.EnterStatus(data);
        effect.ExitStatus();
        effect.ExitStatus();
        Assert.Empty(activeChanges);

        void Change(EffectData change, bool isActive)
        {
            if (isActive)
            {
                activeChanges.Add(change);
            }
            else
            {
                Assert.True(activeChanges.Remove(change), "A change was undone that was not made.");
            }

            maxActiveChanges = Math.Max(maxActiveChanges, activeChanges.Count);
        }
    }

    [Fact]
    public void Healing_works_at_once_and_at_every_interval_until_the_effect_ends()
    {
        var healedShare = 0f;
        owner.Healed = share => healedShare += share;

        effect.EnterStatus(ReadEffect("regen_health::0.02:add:self:-1:1"));
        Assert.Equal(0.02f, healedShare, 4);
        Advance(3600);

        Assert.InRange(healedShare, 3600 * 0.019f, 3601 * 0.02f);
        Assert.False(effect.StatusExited);
        effect.ExitStatus();
        Advance(10);
        Assert.InRange(healedShare, 3600 * 0.019f, 3601 * 0.02f);
    }

    [Fact]
    public void Cooldown_effects_are_published_once()
    {
        var publishedEffects = new List<EffectData>();
        Subscribe<EffectData>(MessageId.effect_cooldown_skill_effect_active, publishedEffects.Add);
        var data = ReadEffect("cooldown_longest_skill::3:sub:self:1");

        effect.EnterStatus(data);
        Advance(2);

        Assert.Equal([data], publishedEffects);
    }

    private static void Subscribe<T>(MessageId id, Action<T> handler) =>
        MessengerExtension.Sub(id, message => handler((T)message));

    private EffectData ReadEffect(string effect)
    {
        var file = Path.Combine(folder, "effects.csv");
        File.WriteAllText(file, "effect\n" + effect);
        return new Table(file).Read(static row => EffectData.Read(row["effect"]))[0];
    }

    private void Advance(float seconds)
    {
        for (var time = Step / 2; time < seconds; time += Step)
        {
            effect.OnUpdate(Step);
        }
    }

    private sealed class TestOwner : IEffectOwner
    {
        public Action<EffectData, bool> Changed { get; set; } = static (_, _) => { };

        public Action<float> Healed { get; set; } = static _ => { };

        public void OnStatEffect(EffectData effect, bool isActive) => Changed(effect, isActive);

        public void OnMoveSpeedEffect(EffectData effect, bool isActive) => Changed(effect, isActive);

        public void OnAttackRangeEffect(EffectData effect, bool isActive) => Changed(effect, isActive);

        public void RegenHealthByPercent(float regenPercent) => Healed(regenPercent);
    }
}
