using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;

namespace Gameplay.Mode.Campaign;

/// <summary>The base of the campaign's handlers, which subscribe to messages only while the campaign is open.</summary>
public abstract class ManagerModeCampaignSubscriber : Component
{
    private readonly List<ISubscription> subscriptions = [];

    protected static CampaignService CampaignService => PlayerService.CampaignService;

    /// <summary>The campaign that is open.</summary>
    protected ManagerModeCampaign Manager { get; private set; } = null!;

    /// <summary>The order in which the handlers open: those with a higher value come first.</summary>
    protected virtual int OpenOrder => 0;

    /// <summary>Subscribes to a message on <see cref="CampaignScope"/> for as long as the campaign is open.</summary>
    protected void Subscribe<T>(Action handler, int order = 0) =>
        WorldMessenger.Sub<CampaignScope, T>(handler, order).AddTo(subscriptions);

    /// <inheritdoc cref="Subscribe{T}(Action, int)"/>
    protected void Subscribe<T>(Action<T> handler) => WorldMessenger.Sub<CampaignScope, T>(handler).AddTo(subscriptions);

    /// <summary>Subscribes to a message without a scope for as long as the campaign is open.</summary>
    protected void SubscribeWithoutScope<T>(Action<T> handler, int order = 0) => WorldMessenger.Sub(handler, order).AddTo(subscriptions);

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
