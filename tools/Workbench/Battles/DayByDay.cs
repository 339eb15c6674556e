using Character.Message;
using Gameplay.Campaign;
using Gameplay.Mode;
using QuestBase;

namespace Workbench;

/// <summary>
/// Simulates whole days. The window is open for eight hours a day. The player is there for the first two hours of the
/// first day, and later for a few minutes of each hour.
/// </summary>
/// <remarks>
/// While the hero is stuck, the rest of an hour is not simulated: as many enemies count as defeated as in the minute
/// before.
/// </remarks>
internal sealed class DayByDay
{
    /// <summary>How long the window is open each day.</summary>
    public static readonly TimeSpan Open = TimeSpan.FromHours(8);

    /// <summary>How long the player is there each hour.</summary>
    public static readonly TimeSpan Look = TimeSpan.FromMinutes(5);

    private const int Minute = 60;

    // After so many minutes the hero counts as stuck, too, as he only wins and loses the same stages.
    private const int LongestWay = 15;

    // The hours for which a new player stays.
    private const int FirstHours = 2;

    private readonly HeadlessHost host;
    private readonly SensiblePlayer player;
    private int fallen;

    public DayByDay(HeadlessHost host, SensiblePlayer player)
    {
        (this.host, this.player) = (host, player);
        WorldMessenger.Sub<EnemyCampaignDieMessage>(() => fallen++);
    }

    /// <summary>The length of the only visit a day, after which the game is closed, or null if it stays open.</summary>
    public TimeSpan? Visit { get; init; }

    /// <summary>Skips a day on which the game stays closed.</summary>
    public void Miss() => host.Sleep(TimeSpan.FromDays(1));

    /// <summary>Simulates a day.</summary>
    /// <param name="isFirst">Whether the player has just begun.</param>
    /// <param name="report">Called after each hour with its number, and before the game is closed.</param>
    public void Pass(bool isFirst, Action<int> report)
    {
        var morning = host.Now;
        if (Visit is { } visit)
        {
            Sit(visit);
            report((int)Open.TotalHours);
            host.Sleep(morning.AddDays(1) - host.Now);
            return;
        }

        // The player is there when the window is opened, and at the end of each hour.
        Sit(Look);
        for (var hour = 1; hour <= Open.TotalHours; hour++)
        {
            var end = morning.AddHours(hour);
            if (!isFirst || hour > FirstHours)
            {
                FightOn(end - Look);
            }

            Sit(end - host.Now);
            report(hour);
        }

        host.Sleep(morning.AddDays(1) - host.Now);
    }

    private void Sit(TimeSpan time)
    {
        player.IsThere = true;
        host.Seconds(time.TotalSeconds);
        player.IsThere = false;
    }

    private void FightOn(DateTime end)
    {
        for (var minutes = 0; host.Now < end; minutes++)
        {
            var before = fallen;
            var wasStuck = IsStuck();
            host.Seconds(Math.Min(Minute, (end - host.Now).TotalSeconds));
            if (((wasStuck && IsStuck()) || minutes >= LongestWay) && !CountsWaves())
            {
                Reckon(end, fallen - before);
                return;
            }
        }
    }

    private static bool IsStuck() => ManagerModeBase.Instance is { GameplayMode: Gameplay.GameplayMode.campaign } &&
        PlayerService.CampaignService.CurrentWave == CampaignConstant.WAVE_LOOP;

    // Whether the quest counts won waves. These have to be fought, as only enemies can be estimated.
    private static bool CountsWaves() =>
        PlayerService.QuestService.GetCurrentMainQuest()?.BaseQuest?.QuestData is
        { QuestType: QuestType.clear_any_mode, QuestTarget: QuestTarget.campaign };

    private void Reckon(DateTime end, int foesAMinute)
    {
        while (end - host.Now >= TimeSpan.FromSeconds(Minute))
        {
            host.Sleep(TimeSpan.FromSeconds(Minute));
            PlayerService.BoosterService.UpdateRealTime(Minute);
            for (var i = 0; i < foesAMinute; i++)
            {
                WorldMessenger.Pub(new EnemyCampaignDieMessage(false, default));
            }
        }

        host.Sleep(end - host.Now);
    }
}
