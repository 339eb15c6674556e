using Character.Message;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;

namespace Gameplay.Mode.Campaign;

/// <summary>The campaign: four waves and a boss on each stage of an endless road.</summary>
public sealed class ManagerModeCampaign : ManagerModeBase
{
    public override GameplayMode GameplayMode => GameplayMode.campaign;

    public override async Task OnOpenModeAsync()
    {
        await base.OnOpenModeAsync();
        WorldMessenger.Pub<CampaignScope, OpenModeMessage>(new OpenModeMessage(this));
        await Object.Get<ScenarioHandler>()!.IsReady;
    }

    public override void OnCloseMode()
    {
        WorldMessenger.Pub<CampaignScope, CloseModeMessage>(default);
        base.OnCloseMode();
        WorldMessenger.Pub(default(DeSpawnAllCharacter));
    }
}
