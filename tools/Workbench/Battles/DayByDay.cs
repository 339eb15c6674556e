using Character.Message;
using Gameplay.Campaign;
using Gameplay.Mode;
using QuestBase;

namespace Workbench;

/// <summary>
/// Lets days pass as people live them: the window is open for eight hours, of which the player spends the first two of the
/// first day at the game and later a few minutes of each; for the rest of the day it is closed.
/// </summary>
/// <remarks>
/// Where the hero is stuck, the rest of an hour is reckoned: as many foes fall in each minute as in the one that was fought.
/// </remarks>
internal sealed class DayByDay
{
    /// <summary>How long the window is open each day.</summary>
    public static readonly TimeSpan Open = TimeSpan.FromHours(8);

    /// <summary>How long a look takes.</summary>
    public static readonly TimeSpan Look = TimeSpan.FromMinutes(5);

    private const int Minute = 60;

    // Who isn't stuck by then walks to and fro.
    private const int LongestWay = 15;

    // So long a new player stays at the game.
    private const int FirstHours = 2;

    private readonly FastHost host;
    private readonly SensiblePlayer player;
    private int fallen;

    public DayByDay(FastHost host, SensiblePlayer player)
    {
        (this.host, this.player) = (host, player);
        WorldMessenger.Sub<EnemyCampaignDieMessage>(() => fallen++);
    }

    /// <summary>How long somebody stays who closes the window behind them; none for those who leave it open.</summary>
    public TimeSpan? Visit { get; init; }

    /// <summary>Lets a day pass on which nobody comes.</summary>
    public void Miss() => host.Sleep(TimeSpan.FromDays(1));

    /// <summary>Lets a day pass.</summary>
    /// <param name="isFirst">Whether the player has just begun.</param>
    /// <param name="tell">Told each hour, and before the window closes.</param>
    public void Pass(bool isFirst, Action<int> tell)
    {
        var morning = host.Now;
        if (Visit is { } visit)
        {
            Sit(visit);
            tell((int)Open.TotalHours);
            host.Sleep(morning.AddDays(1) - host.Now);
            return;
        }

        // Who opens the window looks at it, and so does who closes it.
        Sit(Look);
        for (var hour = 1; hour <= Open.TotalHours; hour++)
        {
            var end = morning.AddHours(hour);
            if (!isFirst || hour > FirstHours)
            {
                FightOn(end - Look);
            }

            Sit(end - host.Now);
            tell(hour);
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

    // Only foes are reckoned, not waves.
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
