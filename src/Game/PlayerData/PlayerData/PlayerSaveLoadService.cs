/*
 * Holds one SaveLoadService per saved collection, created together with this object and never
 * replaced, as the properties have no setter. MoneyService takes its starting snapshot from here
 * through the shared singleton.
 */
using Ads;
using Gameplay.Campaign;
using Money;
using Quest;
using Tracking;

namespace PlayerData;

/// <summary>Keeps all collections of the player.</summary>
public sealed class PlayerSaveLoadService
{
    public SaveLoadService<PlayerCampaignCollection> CampaignCollection { get; } = new();

    public SaveLoadService<PlayerMoneyCollection> MoneyCollection { get; } = new();

    public SaveLoadService<PlayerQuestCollection> QuestCollection { get; } = new();

    public SaveLoadService<PlayerAdsCollection> AdsCollection { get; } = new();

    public SaveLoadService<PlayerTrackingCollection> TrackingCollection { get; } = new();
}
