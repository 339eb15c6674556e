using Boards;

namespace Mastery;

/// <summary>The tables with the nodes of the mastery and ascension boards.</summary>
public sealed class MasteryConfigData : IConfigData<MasteryConfigData>
{
    private MasteryConfigData(Content content)
    {
        Mastery = content.ReadTable("mastery_nodes").Read(BoardNodeCsv.Read);
        Ascension = content.ReadTable("ascension_nodes").Read(BoardNodeCsv.Read);
    }

    public IReadOnlyList<BoardNodeCsv> Mastery { get; }

    public IReadOnlyList<BoardNodeCsv> Ascension { get; }

    public static MasteryConfigData Load(Content content) => new(content);
}
