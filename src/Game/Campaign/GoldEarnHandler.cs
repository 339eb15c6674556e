using Character.Message;
using Effect;
using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;

namespace Gameplay.Mode.Campaign;

/// <summary>Gives the gold for each dead enemy at once. The coins that fly afterwards are only an effect.</summary>
public sealed class GoldEarnHandler : ManagerModeCampaignSubscriber
{
    private readonly List<EffectData> timedEffects = [];
    private List<EffectData> lastingEffects = [];

    /// <summary>Returns the gold for an enemy of the current stage. The boss gives as much as a whole wave.</summary>
    public BigNumber GetGoldDrop(bool isBoss)
    {
        var stage = CampaignService.GetCurrentStage();
        var config = Singleton.Of<LoadResourceService>().LoadCsv<CampaignConfigData>();
        var gold = config.GetEnemyGoldDrop(stage);
        gold = isBoss ? gold * config.GetTotalEnemyNumber(stage) : gold;
        return EffectHelper.CalculateEffectValue(EffectHelper.CalculateEffectValue(gold, lastingEffects), timedEffects);
    }

    protected override void Created()
    {
        base.Created();
        MessengerExtension.Sub(this, MessageId.effect_passive_changed, _ => LoadLastingEffects());
    }

    protected override void OpenModeCampaign()
    {
        timedEffects.Clear();
        LoadLastingEffects();
        SubscribeWithoutScope<EnemyCampaignDieMessage>(SpawnGoldDrop);
        SubscribeWithoutScope<EffectCampaignGoldEarnMessage>(OnEffectGoldEarnChange);
    }

    private void LoadLastingEffects() => lastingEffects = PlayerService.EffectService.GetEffectData(EffectType.campaign_gold_earn);

    private void SpawnGoldDrop(EnemyCampaignDieMessage message)
    {
        var gold = GetGoldDrop(message.IsBoss);

        // Published before the gold is added, so that the gold counter knows which coins it has to wait for.
        WorldMessenger.Pub<CampaignScope, GoldDropMessage>(new GoldDropMessage(gold, message.DiePosition, message.IsBoss));
        PlayerService.MoneyService.AddMoney(MoneyType.gold, gold);
    }

    private void OnEffectGoldEarnChange(EffectCampaignGoldEarnMessage message)
    {
        if (message.IsActive)
        {
            timedEffects.Add(message.EffectData);
        }
        else
        {
            timedEffects.Remove(message.EffectData);
        }
    }
}
