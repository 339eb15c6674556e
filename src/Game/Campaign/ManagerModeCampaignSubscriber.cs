using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;

namespace Gameplay.Mode.Campaign;

/// <summary>A part of the campaign: it begins to listen when the campaign opens, and stops when it closes.</summary>
public abstract class ManagerModeCampaignSubscriber : Component
{
    private readonly List<ISubscription> subscriptions = [];

    protected static CampaignService CampaignService => PlayerService.CampaignService;

    /// <summary>The campaign that is open.</summary>
    protected ManagerModeCampaign Manager { get; private set; } = null!;

    /// <summary>Those with a higher one open first.</summary>
    protected virtual int OpenOrder => 0;

    /// <summary>Listens to a message of the campaign for as long as it is open.</summary>
    protected void Listen<T>(Action handler, int order = 0) =>
        WorldMessenger.Sub<CampaignScope, T>(handler, order).AddTo(subscriptions);

    /// <inheritdoc cref="Listen{T}(Action, int)"/>
    protected void Listen<T>(Action<T> handler) => WorldMessenger.Sub<CampaignScope, T>(handler).AddTo(subscriptions);

    /// <summary>Listens to a message of the whole game for as long as the campaign is open.</summary>
    protected void ListenToAll<T>(Action<T> handler, int order = 0) => WorldMessenger.Sub(handler, order).AddTo(subscriptions);

    protected virtual void OpenModeCampaign()
    {
    }

    protected virtual void CloseModeCampaign()
    {
    }

    protected override void Created()
    {
        WorldMessenger.Sub<CampaignScope, OpenModeMessage>(OnOpenMode, OpenOrder).AddTo(this);
        WorldMessenger.Sub<CampaignScope, CloseModeMessage>(OnCloseMode).AddTo(this);
    }

    private void OnOpenMode(OpenModeMessage message)
    {
        Manager = (ManagerModeCampaign)message.Manager;
        OpenModeCampaign();
    }

    private void OnCloseMode()
    {
        subscriptions.UnsubscribeAll();
        CloseModeCampaign();
    }
}
