namespace Prompts;

/// <summary>Invites to the campfire, until the player has seen the way there.</summary>
public sealed class CommunityService() : PromptService<PlayerCommunityCollection>(
    Saved.CommunityCollection, Singleton.Of<LoadResourceService>().LoadCsv<PromptConfigData>().Community, ModalType.modal_community)
{
    protected override Task Open() => UIService.OpenModalAsync(ModalType.modal_community);
}
