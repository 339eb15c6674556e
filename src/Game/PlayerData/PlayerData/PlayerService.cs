using Authentication;
using Engine;
using Foundation.Singletons;
using Gameplay.Campaign;
using Money;
using Player;
using Quest;

namespace PlayerData;

/// <summary>The way to every feature's service; each is made when it is first asked for.</summary>
public static class PlayerService
{
    /// <summary>Whether a developer is cheating, which no one shall measure.</summary>
    public static bool IsCheating
    {
        get => Game.Current.Single<Switches>().IsCheating;
        set => Game.Current.Single<Switches>().IsCheating = value;
    }

    public static PlayerAuthService PlayerAuthService => Singleton.Of<PlayerAuthService>();

    public static PlayerStatsService PlayerStatsService => Singleton.Of<PlayerStatsService>();

    public static CampaignService CampaignService => Singleton.Of<CampaignService>();

    public static MoneyService MoneyService => Singleton.Of<MoneyService>();

    public static QuestService QuestService => Singleton.Of<QuestService>();

    public static Zodiac.ZodiacService ZodiacService => Singleton.Of<Zodiac.ZodiacService>();

    public static Events.EventService EventService => Singleton.Of<Events.EventService>();

    private sealed class Switches
    {
        public bool IsCheating { get; set; }
    }
}
