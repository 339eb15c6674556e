using Cheat;
using SevenDayLogin;

namespace PlayerData;

public static partial class PlayerService
{
    public static SevenDayLoginService SevenDayLoginService => Get<SevenDayLoginService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerSevenDayLoginCollection> SevenDayLoginCollection { get; } = new("player_seven_day_login");
}

public sealed partial class StartPopups
{
    public StartPopup SevenDayLogin { get; } = new StartPopup(StartPopupType.seven_day_login, static () =>
        PlayerService.SevenDayLoginService.CanCheckIn()
            ? UIService.OpenActivityAsync(ActivityType.activity_seven_day_login)
            : Task.CompletedTask)
        .EnqueueAfter<NewDayMessage>();
}

public sealed partial class CheatRows
{
    public CheatRowDefinition SevenDayLogin { get; } = new(CheatRowType.seven_day_login, "Seven gifts", static row =>
        row.AddButton("Restart", PlayerService.SevenDayLoginService.CheatRestart));
}
