namespace Gameplay.Campaign;

/// <summary>How often a defeat is followed by advice.</summary>
/// <param name="TimeDelayShowLoseTip">The least seconds from one piece of advice to the next.</param>
public sealed record LoseTipConfigData(double TimeDelayShowLoseTip) : IConfigData<LoseTipConfigData>
{
    public static LoseTipConfigData Load(Content content) =>
        content.Table("campaign_advice").Read(static row => new LoseTipConfigData(row["pause"].Double))[0];
}
