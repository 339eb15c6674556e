/*
 * Loads the membership table once and keeps a single row of it as the configuration.
 */
namespace Membership;

/// <summary>The table about the membership.</summary>
public sealed class MembershipDataConfig : IConfigData<MembershipDataConfig>
{
    /// <summary>
    /// The last row counts if there are several. An empty table makes the index throw.
    /// </summary>
    private MembershipDataConfig(Content content) => Config = content.ReadTable("membership").Read(MembershipConfigCsv.Read)[^1];

    public MembershipConfigCsv Config { get; }

    public static MembershipDataConfig Load(Content content) => new(content);
}
