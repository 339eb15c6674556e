namespace Gameplay.Campaign;

/// <summary>How often the player gets tips after a defeat.</summary>
/// <param name="TimeDelayShowLoseTip">The minimum seconds between two defeats with tips while the campaign is open.</param>
public sealed record LoseTipConfigData(double TimeDelayShowLoseTip) : IConfigData<LoseTipConfigData>
{
    public static LoseTipConfigData Load(Content content) =>
        content.ReadTable("campaign_advice").Read(static row => new LoseTipConfigData(row["pause"].Double))[0];
}
