using Owned;
using UnlockFeature;

namespace Preview;

/// <summary>Explains rewards to the player.</summary>
public static class PreviewService
{
    private const int PassHero = 104;

    /// <summary>Lets a tap on a button explain a reward. Without an explanation, touches go through it.</summary>
    public static void PreviewOnTap(this Button button, ResourceType resourceType, int resourceId, bool previewHeroBp = false)
    {
        button.Touchable = HasPreview(resourceType, resourceId, previewHeroBp);
        button.Clicked = () => ShowPreview(resourceType, resourceId, previewHeroBp);
    }

    /// <summary>Whether there is an explanation.</summary>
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
            UIService.ShowToastNotification(GetUnlockHint(resourceType, resourceId) is { Length: > 0 } reason ? $"{text}\n{reason}" : text);
        }
    }

    public static void ShowPreviewHero(int heroId, bool previewHeroBp)
    {
        if (HasPreview(ResourceType.hero, heroId, previewHeroBp))
        {
            UIService.OpenModalAsync(ModalType.modal_preview_hero_battle_pass, args: heroId).Forget();
        }
    }

    /// <summary>Returns how to unlock the feature that uses a reward, or an empty text if it is unlocked.</summary>
    public static string GetUnlockHint(ResourceType resourceType, int resourceId) =>
        FeaturePlaces.FindFeatureFor(resourceType, resourceId) is { } feature
            ? Singleton.Of<UnlockFeatureService>().GetUnlockFeatureData(feature).UnlockLocalizedMessage
            : "";

    private static bool IsOwnedThing(ResourceType type, int id) =>
        PlayerService.GetOwnedItems(type)?.Table.Find(id) is not null;

    private static string Find(ResourceType type, int id) => ResourceKinds.Find(type, id)?.Explanation(id) ?? "";
}
