using Mastery;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Shards and stones go to the hero in battle.</summary>
    public Habit RaiseHeroes { get; } = new(FeatureType.change_hero, static () =>
    {
        var heroes = PlayerService.HeroService;
        while (heroes.OnEnhanceHero(heroes.GetHeroUsing()).LogicCode == LogicCode.SUCCESS ||
            heroes.OnAscensionHero(heroes.GetHeroUsing()).LogicCode == LogicCode.SUCCESS)
        {
        }
    });

    /// <summary>Points go to whatever has been learned least.</summary>
    public Habit LearnMastery { get; } = new(FeatureType.mastery, static () =>
    {
        var mastery = PlayerService.MasteryService;
        PointBoard[] boards = MasteryService.IsAscensionOpen ? [mastery.Mastery, mastery.Ascension] : [mastery.Mastery];
        foreach (var board in boards)
        {
            while (board.Nodes.Nodes.Where(node => board.CanLearn(node.Id)).MinBy(node => board.Nodes.GetLevel(node.Id)) is { } next)
            {
                board.Learn(next.Id);
            }
        }
    });
}
