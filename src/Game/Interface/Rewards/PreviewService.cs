using Owned;
using UnlockFeature;

namespace Preview;

/// <summary>Explains rewards to the player, in a toast or a modal.</summary>
public static class PreviewService
{
    private const int BattlePassHeroId = 104;

    /// <summary>Makes clicks on a button explain a reward. Without an explanation, they go through the button.</summary>
    public static void PreviewOnClick(this Button button, ResourceType resourceType, int resourceId, bool previewHeroBp = false)
    {
        button.Touchable = HasPreview(resourceType, resourceId, previewHeroBp);
        button.Clicked = () => ShowPreview(resourceType, resourceId, previewHeroBp);
    }

    /// <summary>Whether there is an explanation of a reward.</summary>
    public static bool HasPreview(ResourceType resourceType, int resourceId, bool previewHeroBp = false) =>
        resourceType == ResourceType.hero ? previewHeroBp && resourceId == BattlePassHeroId
            : IsOwnedItem(resourceType, resourceId) || FindExplanation(resourceType, resourceId).Length > 0;

    /// <summary>Explains a reward.</summary>
    /// <param name="resourceType">The type of the reward.</param>
    /// <param name="resourceId">The id of the reward among those of its type.</param>
    /// <param name="previewHeroBp">Whether the reward is in the battle pass, whose hero has a modal of his own.</param>
    public static void ShowPreview(ResourceType resourceType, int resourceId, bool previewHeroBp = false)
    {
        if (resourceType == ResourceType.hero)
        {
            ShowPreviewHero(resourceId, previewHeroBp);
        }
        else if (IsOwnedItem(resourceType, resourceId))
        {
            ModalOwnedDetail.OpenPreview(resourceType, resourceId);
        }
        else if (FindExplanation(resourceType, resourceId) is { Length: > 0 } key)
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
        FeatureViews.FindFeatureFor(resourceType, resourceId) is { } feature
            ? Singleton.Of<UnlockFeatureService>().GetUnlockFeatureData(feature).UnlockLocalizedMessage
            : "";

    private static bool IsOwnedItem(ResourceType type, int id) =>
        PlayerService.GetOwnedItems(type)?.Table.Find(id) is not null;

    private static string FindExplanation(ResourceType type, int id) => ResourceKinds.Find(type, id)?.ExplanationKey(id) ?? "";
}
