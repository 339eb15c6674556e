using Boards;

namespace Research;

/// <summary>The tables of researches, and of the ads and gems that shorten them.</summary>
public sealed class ResearchConfigData : IConfigData<ResearchConfigData>
{
    private readonly Dictionary<int, int> firstLevelSeconds = [];

    private ResearchConfigData(Content content)
    {
        Common = content.ReadTable("research_common").Read(ResearchConstantConfig.Read)[0];
        Nodes = content.ReadTable("research_nodes").Read(row =>
        {
            var node = BoardNodeCsv.Read(row);
            firstLevelSeconds.Add(node.Id, row["time"].Int);
            return node;
        });
    }

    public ResearchConstantConfig Common { get; }

    public IReadOnlyList<BoardNodeCsv> Nodes { get; }

    public static ResearchConfigData Load(Content content) => new(content);

    /// <summary>The price of a research's level, in ore. Each level costs twice as much as the one before.</summary>
    public static BigNumber GetResearchCost(BoardNodeCsv node, int level) =>
        new(UnitType.normal, node.Cost * Math.Pow(2, level - 1));

    /// <summary>
    /// How many seconds a research's level takes without bonuses. Each takes twice as long as the one before.
    /// </summary>
    public double GetUpdateTime(int id, int level) => firstLevelSeconds.GetValueOrDefault(id) * Math.Pow(2, level - 1);
}
