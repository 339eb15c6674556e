using Boards;
using Character;
using Effect;
using Mastery;

namespace Game.Tests.Growth;

/// <summary>Checks the tables of the mastery and ascension boards.</summary>
public class NodeBoardTests
{
    private static readonly MasteryConfigData Config = MasteryConfigData.Load(new Content(ContentFolder.Find()));

    public static TheoryData<string> Boards => ["mastery", "ascension"];

    [Theory]
    [MemberData(nameof(Boards))]
    public void Nodes_depend_on_earlier_lines_and_only_the_last_node_has_no_highest_level(string name)
    {
        var nodes = name == "mastery" ? Config.Mastery : Config.Ascension;
        Assert.Empty(nodes[0].Requires);
        Assert.All(nodes.Skip(1), node => Assert.All(node.Requires, require =>
        {
            var requiredNode = nodes.Single(other => other.Id == require.Id);
            Assert.True(requiredNode.Line < node.Line && require.Level > 0);
            Assert.True(requiredNode.HasNoMaxLevel || require.Level <= requiredNode.LevelMax);
        }));
        Assert.All(nodes.Skip(1), static node => Assert.NotEmpty(node.Requires));
        Assert.Equal([nodes[^1].Id], nodes.Where(static node => node.HasNoMaxLevel).Select(static node => node.Id));
        Assert.All(nodes, static node => Assert.True(
            node.Cost > 0 && node.Effect is { IsEndless: true, EffectValue: > 0 } && (!IsAttackOrHealthBonus(node.Effect) ||
                node.Effect is { EffectType: EffectType.stat_change, EffectCalculation: CalculationType.multiply_add })));
    }

    [Theory]
    [InlineData(30, 5)]
    [InlineData(55, 10)]
    [InlineData(98, 18)]
    [InlineData(146, 26)]
    [InlineData(245, 44)]
    public void Mastery_points_give_the_planned_bonus_on_attack_and_health(int points, double percent)
    {
        var levels = new Dictionary<int, int>();
        var board = new NodeBoard(Config.Mastery, id => levels.GetValueOrDefault(id));
        while (board.Nodes.Where(node => board.CanLearn(node.Id) && node.Cost <= points)
            .MinBy(node => board.GetLevel(node.Id)) is { } next)
        {
            points -= next.Cost;
            levels[next.Id] = board.GetLevel(next.Id) + 1;
        }

        var bonus = board.GetEffects().Where(IsAttackOrHealthBonus).Sum(static effect => effect.EffectValue) * 100 / 2;
        Assert.InRange(bonus, percent * 0.9, percent * 1.16);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0.02)]
    [InlineData(3, 0.03)]
    public void A_node_has_no_effect_before_its_first_level(int level, double value)
    {
        var node = new BoardNodeCsv(1, 1, 30, 1, [], EffectData.OfStat(StatType.attack, 0.02f), 0.005f);

        Assert.Equal(value, node.GetEffectData(level).EffectValue, 1e-6);
    }

    private static bool IsAttackOrHealthBonus(EffectData effect) => effect.EffectType == EffectType.stat_change &&
        (StatType)effect.EffectTargetId is StatType.attack or StatType.health;
}
