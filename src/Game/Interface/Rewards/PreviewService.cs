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
            ShowItemPreview(key, resourceType == ResourceType.money ? FeaturePlaces.FindUse((MoneyType)resourceId) : null);
        }
    }

    public static void ShowPreviewHero(int heroId, bool previewHeroBp)
    {
        if (HasPreview(ResourceType.hero, heroId, previewHeroBp))
        {
            UIService.OpenModalAsync(ModalType.modal_preview_hero_battle_pass, args: heroId).Forget();
        }
    }

    /// <param name="key">The line that tells what it is.</param>
    /// <param name="use">The feature that uses it. While that is closed, a second line tells when it opens.</param>
    public static void ShowItemPreview(string key, FeatureType? use = null)
    {
        var text = LocalizeService.GetLocalizedString(key);
        if (use is { } feature && FeaturePlaces.IsBuilt(feature) &&
            Singleton.Of<UnlockFeatureService>().GetUnlockFeatureData(feature) is { UnlockLocalizedMessage: { Length: > 0 } reason })
        {
            text += $"\n{reason}";
        }

        UIService.ShowToastNotification(text);
    }

    private static bool IsOwnedThing(ResourceType type, int id) =>
        PlayerService.GetOwnedItems(type)?.Table.Find(id) is not null;

    private static string Find(ResourceType type, int id) => ResourceKinds.Find(type, id)?.Explanation(id) ?? "";
}
