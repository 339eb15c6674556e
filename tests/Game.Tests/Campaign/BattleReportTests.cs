using System.Text.Json;
using Gameplay.Campaign;

namespace Game.Tests.Campaign;

public sealed class BattleReportTests : IDisposable
{
    private readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Gold_of_a_won_stage_and_of_the_repeated_wave_is_reported_separately()
    {
        double gold = 0;
        using (var campaign = new CampaignHost(folder, 10101))
        {
            campaign.StrengthenHero();
            Assert.True(campaign.RunUntil(() => campaign.Stage == 10102, 120));
            gold = PlayerService.MoneyService.GetMoney(MoneyType.gold).GetValueInDouble();
            PlayerService.CampaignService.CurrentWave = CampaignConstant.WAVE_LOOP;
            campaign.StartBossFight();
            campaign.Kill(campaign.Hero);
            campaign.RunSeconds(125);
        }

        var events = ReadEvents();
        var battleEnds = events.Where(static line => line.Name == "battle_end").ToArray();
        Assert.Equal([(10101, 1, -1), (10102, 0, -2)],
            battleEnds.Take(2).Select(static line => (GetInt(line, "stage_id"), GetInt(line, "win"), GetInt(line, "max_wave"))));
        Assert.Equal("[101]", battleEnds[0].Event.GetProperty("hero_used").GetString());

        var earnEvents = events.Where(static line => line.Name == "earn_resource").ToArray();
        Assert.Equal("campaign", earnEvents[0].Event.GetProperty("source").GetString());
        Assert.Equal(gold, earnEvents[0].Event.GetProperty("value").GetDouble(), 0.1);
        Assert.Contains(earnEvents, static line => line.Event.GetProperty("source").GetString() == "campaign_idle");
    }

    private static int GetInt((string, JsonElement Event) line, string name) => line.Event.GetProperty(name).GetInt32();

    private List<(string Name, JsonElement Event)> ReadEvents() =>
    [
        .. File.ReadAllLines(Path.Combine(folder, "events.log")).Select(static line => JsonDocument.Parse(line).RootElement)
            .Where(static line => line.TryGetProperty("event", out _))
            .Select(static line => (line.GetProperty("event").GetString()!, line)),
    ];
}
