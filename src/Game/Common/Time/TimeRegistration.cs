using Cheat;

namespace PlayerData;

public sealed partial class CheatRows
{
    public CheatRowDefinition Clock { get; } = new(CheatRowType.clock, "Clock", static row =>
    {
        // "To midnight" leaves some seconds before midnight, so that the developer can watch the new day begin.
        const double SecondsBeforeMidnight = 5;
        var seconds = row.AddNumber("seconds");
        row.AddButton("Add", () => MoveClock(seconds.DecimalValue));
        row.AddButton("To midnight", static () => MoveClock(TimeService.GetTimeRemainEndOfDay.TotalSeconds - SecondsBeforeMidnight));
        row.AddButton("A week", static () => MoveClock(7 * TimeConstant.SECONDS_OF_ONE_DAY));

        static void MoveClock(double seconds)
        {
            TimeService.AddCheatTime(seconds);
            UIService.ShowToastNotification($"{TimeService.CurrentTime:ddd yyyy-MM-dd HH:mm:ss}");
        }
    });
}
