using Character.Message;
using Effect;
using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;

namespace Gameplay.Mode.Campaign;

/// <summary>Pays for every foe that falls, at once. The coins that fly afterwards only show it.</summary>
public sealed class GoldEarnHandler : ManagerModeCampaignSubscriber
{
    private readonly List<EffectData> timed = [];
    private List<EffectData> lasting = [];

    /// <summary>The gold for one foe of the present stage; for its boss as much as for a whole wave.</summary>
    public BigNumber GetGoldDrop(bool isBoss)
    {
        var stage = CampaignService.GetCurrentStage();
        var config = Singleton.Of<LoadResourceService>().LoadCsv<CampaignConfigData>();
        var gold = config.GetEnemyGoldDrop(stage);
        gold = isBoss ? gold * config.GetTotalEnemyNumber(stage) : gold;
        return EffectHelper.CalculateEffectValue(EffectHelper.CalculateEffectValue(gold, lasting), timed);
    }

    protected override void Created()
    {
        base.Created();
        MessengerExtension.Sub(this, MessageId.effect_passive_changed, _ => LoadLasting());
    }

    protected override void OpenModeCampaign()
    {
        timed.Clear();
        LoadLasting();
        ListenToAll<EnemyCampaignDieMessage>(SpawnGoldDrop);
        ListenToAll<EffectCampaignGoldEarnMessage>(OnEffectGoldEarnChange);
    }

    private void LoadLasting() => lasting = PlayerService.EffectService.GetEffectData(EffectType.campaign_gold_earn);

    private void SpawnGoldDrop(EnemyCampaignDieMessage message)
    {
        var gold = GetGoldDrop(message.IsBoss);

        // First the coins are on their way, so that the counter knows what to wait for.
        WorldMessenger.Pub<CampaignScope, GoldDropMessage>(new GoldDropMessage(gold, message.DiePosition, message.IsBoss));
        PlayerService.MoneyService.AddMoney(MoneyType.gold, gold);
    }

    private void OnEffectGoldEarnChange(EffectCampaignGoldEarnMessage message)
    {
        if (message.IsActive)
        {
            timed.Add(message.EffectData);
        }
        else
        {
            timed.Remove(message.EffectData);
        }
    }
}
