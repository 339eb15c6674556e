namespace SleepMode;

/// <summary>The table of the sleep mode.</summary>
/// <param name="TimeSleep">The seconds of game time without input after which the sleep mode begins.</param>
public sealed record SleepModeConfigData(int TimeSleep) : IConfigData<SleepModeConfigData>
{
    public static SleepModeConfigData Load(Content content) =>
        content.ReadTable("sleep_mode").Read(static row => new SleepModeConfigData(row["time_sleep"].Int))[0];
}
