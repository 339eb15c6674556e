namespace UI;

public partial class SheetHeroChangeUI
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("alone"),
        new("some") { Prepare = static () => AddHeroes(101, 18, 106, 31, 104, 9) },
        new("before an ascension")
        {
            Prepare = static () =>
            {
                AddHeroes(101, 19);
                while (Heroes.OnEnhanceHero(101).LogicCode == LogicCode.SUCCESS)
                {
                }
            },
        },
        new("all") { Prepare = static () => AddHeroes([.. Enumerable.Range(101, 12).SelectMany(static id => new[] { id, 200 })]) },
    ];

    private static void AddHeroes(params int[] heroesAndLevels)
    {
        PlayerService.MoneyService.AddMoney(MoneyType.exp_shard, 40);
        foreach (var pair in heroesAndLevels.Chunk(2))
        {
            Heroes.OnEarnNewHero(pair[0]);
            Heroes.CheatLevelHero(pair[0], pair[1]);
            Heroes.OnEquipHero(pair[0]);
        }
    }
}
