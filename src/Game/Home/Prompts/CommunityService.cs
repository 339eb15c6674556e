namespace Prompts;

/// <summary>Invites the player to the community, until the player has seen the invitation.</summary>
public sealed class CommunityService() : PromptService<PlayerCommunityCollection>(
    Saved.CommunityCollection, Singleton.Of<LoadResourceService>().LoadCsv<PromptConfigData>().CommunityConditions,
    ModalType.modal_community)
{
    protected override Task OpenView() => UIService.OpenModalAsync(ModalType.modal_community);
}
