using System.Diagnostics;
using System.Text.Json;
using Character.Message;
using Engine;
using Gameplay.Mode.Campaign.Message;
using PlayerData;
using PubSub;
using PubSub.Scope;

namespace Workbench;

public sealed class PlayCommand : ICommand
{
    public string Name => "play";

    public string Usage => $"[--minutes 10] {Battlefield.Usage} [--json]";

    public string Help => "Plays the campaign without drawing it, as fast as it can, and tells each minute how it stands.";

    public int Run(Arguments arguments)
    {
        using var battle = new Battlefield(arguments, static (options, program) => new FastHost(options, program));
        var tally = new Tally();
        var isJson = arguments.Option("json") is not null;
        var minutes = arguments.Number("minutes", 10);
        var start = Stopwatch.GetTimestamp();
        for (var minute = 1; minute <= minutes; minute++)
        {
            battle.Host.Seconds(60);
            tally.Tell(minute, isJson);
        }

        var speed = minutes * 60 / Stopwatch.GetElapsedTime(start).TotalSeconds;
        Console.WriteLine(isJson
            ? JsonSerializer.Serialize(new { times_real_time = Math.Round(speed) })
            : $"{speed:0} times as fast as life");
        return 0;
    }

    /// <summary>What has happened since the start.</summary>
    private sealed class Tally
    {
        private int foes;
        private int deaths;
        private int bosses;
        private int bossTries;

        public Tally()
        {
            WorldMessenger.Sub<EnemyCampaignDieMessage>(() => foes++);
            WorldMessenger.Sub<CampaignScope, BossWinMessage>(() => bosses++);
            WorldMessenger.Sub<CampaignScope, Gameplay.Mode.Message.SpawnBossMessage>(() => bossTries++);
            WorldMessenger.Sub<CampaignScope, CampaignLoseMessage>(() => deaths++);
        }

        public void Tell(int minute, bool isJson)
        {
            var stage = PlayerService.CampaignService.GetCurrentStage();
            Console.WriteLine(isJson
                ? JsonSerializer.Serialize(new { minute, stage_id = stage, foes, deaths, bosses, boss_tries = bossTries })
                : $"{minute,5} min  stage {stage}  {foes} foes  {deaths} falls  {bosses} of {bossTries} bosses");
        }
    }
}
