using Owned;
using UnlockFeature;

namespace Preview;

/// <summary>Tells the player what a reward is.</summary>
public static class PreviewService
{
    private const int PassHero = 104;

    /// <summary>Lets a tap tell what something is. If there is nothing to tell, touches go through to what lies below.</summary>
    public static void PreviewOnTap(this Button button, ResourceType resourceType, int resourceId, bool previewHeroBp = false)
    {
        button.Touchable = HasPreview(resourceType, resourceId, previewHeroBp);
        button.Clicked = () => ShowPreview(resourceType, resourceId, previewHeroBp);
    }

    /// <summary>Whether there is anything to tell.</summary>
    public static bool HasPreview(ResourceType resourceType, int resourceId, bool previewHeroBp = false) =>
        resourceType == ResourceType.hero ? previewHeroBp && resourceId == PassHero
            : IsOwnedThing(resourceType, resourceId) || Find(resourceType, resourceId).Length > 0;

    /// <param name="resourceType">The kind of reward.</param>
    /// <param name="resourceId">Which one of its kind.</param>
    /// <param name="previewHeroBp">Whether it is a hero of the season pass, who presents himself.</param>
    public static void ShowPreview(ResourceType resourceType, int resourceId, bool previewHeroBp = false)
    {
        if (resourceType == ResourceType.hero)
        {
            ShowPreviewHero(resourceId, previewHeroBp);
        }
        else if (IsOwnedThing(resourceType, resourceId))
        {
            ModalOwnedDetail.Preview(resourceType, resourceId);
        }
        else if (Find(resourceType, resourceId) is { Length: > 0 } key)
        {
            var text = Text(key);
            UIService.ShowToastNotification(WhenOfUse(resourceType, resourceId) is { Length: > 0 } reason ? $"{text}\n{reason}" : text);
        }
    }

    public static void ShowPreviewHero(int heroId, bool previewHeroBp)
    {
        if (HasPreview(ResourceType.hero, heroId, previewHeroBp))
        {
            UIService.OpenModalAsync(ModalType.modal_preview_hero_battle_pass, args: heroId).Forget();
        }
    }

    /// <summary>What opens the feature that uses something; empty once it is open.</summary>
    public static string WhenOfUse(ResourceType resourceType, int resourceId) =>
        FeaturePlaces.FindUse(resourceType, resourceId) is { } feature
            ? Singleton.Of<UnlockFeatureService>().GetUnlockFeatureData(feature).UnlockLocalizedMessage
            : "";

    private static bool IsOwnedThing(ResourceType type, int id) =>
        PlayerService.GetOwnedItems(type)?.Table.Find(id) is not null;

    private static string Find(ResourceType type, int id) => ResourceKinds.Find(type, id)?.Explanation(id) ?? "";
}
