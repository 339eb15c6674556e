using Character.Message;
using Gameplay.Campaign;
using Gameplay.Mode;
using QuestBase;

namespace Workbench;

/// <summary>
/// Simulates whole days. The game is open for eight hours a day. The player is present for the first two hours of the
/// first day, and later for a few minutes of each hour.
/// </summary>
/// <remarks>
/// Once the hero is stuck on a stage, the fights of that hour are only estimated: each minute, as many enemies count as
/// defeated as in the last simulated minute.
/// </remarks>
internal sealed class DaySimulation
{
    /// <summary>How long the game is open each day.</summary>
    public static readonly TimeSpan DailyOpenTime = TimeSpan.FromHours(8);

    /// <summary>How long the player is present each hour.</summary>
    public static readonly TimeSpan HourlyPlayTime = TimeSpan.FromMinutes(5);

    private const int SecondsPerMinute = 60;

    // After this many minutes the hero counts as stuck in any case, as he only wins and loses the same stages.
    private const int MaxSimulatedMinutes = 15;

    // For how many hours a new player is present without a break.
    private const int FirstVisitHours = 2;

    private readonly HeadlessHost host;
    private readonly SimulatedPlayer player;
    private int defeatedEnemies;

    public DaySimulation(HeadlessHost host, SimulatedPlayer player)
    {
        (this.host, this.player) = (host, player);
        WorldMessenger.Sub<EnemyCampaignDieMessage>(() => defeatedEnemies++);
    }

    /// <summary>
    /// The length of a single visit each day, after which the game is closed. Null if the game stays open.
    /// </summary>
    public TimeSpan? DailyVisit { get; init; }

    /// <summary>Skips a day on which the game stays closed.</summary>
    public void SkipDay() => host.Sleep(TimeSpan.FromDays(1));

    /// <summary>Simulates a day.</summary>
    /// <param name="isFirst">Whether the player has just begun.</param>
    /// <param name="report">Called after each hour with its number, or once after a <see cref="DailyVisit"/>.</param>
    public void SimulateDay(bool isFirst, Action<int> report)
    {
        var morning = host.Now;
        if (DailyVisit is { } visit)
        {
            PlayFor(visit);
            report((int)DailyOpenTime.TotalHours);
            host.Sleep(morning.AddDays(1) - host.Now);
            return;
        }

        // The player is present when the game is opened, and at the end of each hour.
        PlayFor(HourlyPlayTime);
        for (var hour = 1; hour <= DailyOpenTime.TotalHours; hour++)
        {
            var hourEnd = morning.AddHours(hour);
            if (!isFirst || hour > FirstVisitHours)
            {
                FightWithoutPlayer(hourEnd - HourlyPlayTime);
            }

            PlayFor(hourEnd - host.Now);
            report(hour);
        }

        host.Sleep(morning.AddDays(1) - host.Now);
    }

    private void PlayFor(TimeSpan time)
    {
        player.IsPresent = true;
        host.RunSeconds(time.TotalSeconds);
        player.IsPresent = false;
    }

    private void FightWithoutPlayer(DateTime end)
    {
        for (var minutes = 0; host.Now < end; minutes++)
        {
            var previousDefeats = defeatedEnemies;
            var wasStuck = IsStuck();
            host.RunSeconds(Math.Min(SecondsPerMinute, (end - host.Now).TotalSeconds));
            if (((wasStuck && IsStuck()) || minutes >= MaxSimulatedMinutes) && !QuestCountsWaves())
            {
                EstimateFights(end, defeatedEnemies - previousDefeats);
                return;
            }
        }
    }

    private static bool IsStuck() => ManagerModeBase.Instance is { GameplayMode: Gameplay.GameplayMode.campaign } &&
        PlayerService.CampaignService.CurrentWave == CampaignConstant.WAVE_LOOP;

    // Whether the quest counts won waves. These have to be fought, as only enemies can be estimated.
    private static bool QuestCountsWaves() =>
        PlayerService.QuestService.GetCurrentMainQuest()?.BaseQuest?.QuestData is
        { QuestType: QuestType.clear_any_mode, QuestTarget: QuestTarget.campaign };

    private void EstimateFights(DateTime end, int enemiesPerMinute)
    {
        while (end - host.Now >= TimeSpan.FromSeconds(SecondsPerMinute))
        {
            host.Sleep(TimeSpan.FromSeconds(SecondsPerMinute));
            PlayerService.BoosterService.UpdateRealTime(SecondsPerMinute);
            for (var i = 0; i < enemiesPerMinute; i++)
            {
                WorldMessenger.Pub(new EnemyCampaignDieMessage(false, default));
            }
        }

        host.Sleep(end - host.Now);
    }
}
