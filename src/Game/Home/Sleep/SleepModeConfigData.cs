namespace SleepMode;

/// <summary>When the game goes to sleep.</summary>
/// <param name="TimeSleep">The seconds without a touch after which it does.</param>
public sealed record SleepModeConfigData(int TimeSleep) : IConfigData<SleepModeConfigData>
{
    public static SleepModeConfigData Load(Content content) =>
        content.Table("sleep_mode").Read(static row => new SleepModeConfigData(row["time_sleep"].Int))[0];
}
