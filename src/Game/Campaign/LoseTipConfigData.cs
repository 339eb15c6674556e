namespace Gameplay.Campaign;

/// <summary>How often a defeat comes with advice.</summary>
/// <param name="TimeDelayShowLoseTip">The seconds between two pieces of it.</param>
public sealed record LoseTipConfigData(double TimeDelayShowLoseTip) : IConfigData<LoseTipConfigData>
{
    public static LoseTipConfigData Load(Content content) =>
        content.Table("campaign_advice").Read(static row => new LoseTipConfigData(row["pause"].Double))[0];
}
