namespace BattlePass;

/// <summary>The tables of the battle pass: its levels, quests and packs, and the heroes, one for each season.</summary>
public sealed class BattlePassConfigData : IConfigData<BattlePassConfigData>
{
    private BattlePassConfigData(Content content)
    {
        Rewards = content.ReadTable("battle_pass_rewards").Read(BattlePassRewardCsv.Read);
        PremiumPacks = content.ReadTable("battle_pass_packs").Read(BattlePassIAPDetailCsv.Read);
        Quests = content.ReadTable("battle_pass_quests").Read(BattlePassQuestCsv.Read);
        HeroIds = content.ReadTable("battle_pass_heroes").Read(static row => row.Key("hero").Int);
        GemsForOwnedHero = content.ReadTable("battle_pass_common").Read(static row => row["gems_for_owned_hero"].Int)[0];
    }

    /// <summary>The levels, from the first to the last.</summary>
    public IReadOnlyList<BattlePassRewardCsv> Rewards { get; }

    /// <summary>
    /// The packs that open the premium track. The battle pass shows the price of the first one.
    /// </summary>
    public IReadOnlyList<BattlePassIAPDetailCsv> PremiumPacks { get; }

    public IReadOnlyList<BattlePassQuestCsv> Quests { get; }

    /// <summary>The heroes in the order of their seasons. After the last one, the first one follows again.</summary>
    public IReadOnlyList<int> HeroIds { get; }

    /// <summary>The gems that replace a hero whom the player owns already.</summary>
    public int GemsForOwnedHero { get; }

    public static BattlePassConfigData Load(Content content) => new(content);

    public BattlePassQuestCsv? FindQuest(int questId) => Quests.FirstOrDefault(row => row.Id == questId);

    /// <summary>
    /// Returns the hero of a new season: the one whose turn it is, or the next one whom the player lacks.
    /// </summary>
    public int GetHeroInSeason(int currentSeasonIndex, IReadOnlyCollection<int> heroOwned) =>
        FindHero(currentSeasonIndex % HeroIds.Count, heroOwned);

    /// <summary>Returns the hero who replaces the season's hero if the player has got that one elsewhere.</summary>
    public int GetNextHeroSeason(int currentSeasonIndex, IReadOnlyCollection<int> heroOwned) =>
        FindHero((currentSeasonIndex % HeroIds.Count) + 1, heroOwned);

    private int FindHero(int firstIndex, IReadOnlyCollection<int> heroOwned) =>
        HeroIds.Skip(firstIndex).Concat(HeroIds).FirstOrDefault(hero => !heroOwned.Contains(hero), HeroIds[0]);
}
