using Cheat;

namespace PlayerData;

public sealed partial class CheatTabs
{
    public CheatTab Clock { get; } = new(CheatTabType.clock, "Clock", static row =>
    {
        // Stops some seconds before midnight, so that the developer can watch the new day begin.
        const double SecondsBefore = 5;
        var seconds = row.Number("seconds");
        row.Button("Add", () => Add(seconds.Real));
        row.Button("To midnight", static () => Add(TimeService.GetTimeRemainEndOfDay.TotalSeconds - SecondsBefore));
        row.Button("A week", static () => Add(7 * TimeConstant.SECONDS_OF_ONE_DAY));

        static void Add(double seconds)
        {
            TimeService.AddCheatTime(seconds);
            UIService.ShowToastNotification($"{TimeService.CurrentTime:ddd yyyy-MM-dd HH:mm:ss}");
        }
    });
}
