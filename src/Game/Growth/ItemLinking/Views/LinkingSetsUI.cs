using ItemLinking.Message;
using Owned;
using UnlockFeature;

namespace ItemLinking;

/// <summary>
/// All link sets of weapons, skills or pets, in the modal of link sets and in the sheets of skills and pets.
/// </summary>
public sealed class LinkingSetsUI : ScrollView
{
    private const float ScrollTime = 0.5f;

    private readonly ItemLinkingType type;
    private readonly LinkingRowItemViewUI[] rows;

    public LinkingSetsUI(ItemLinkingType type)
    {
        this.type = type;
        FadesEdges = true;
        rows = [.. PlayerService.ItemLinkingService.GetSets(type).Select(set => new LinkingRowItemViewUI(set, OnClickedEnhance))];
        Content = new Column { Gap = 14, Padding = (0, 4, 0, 30), Children = rows };
    }

    /// <summary>
    /// Makes the second page of a sheet of skills or pets, which is offered once item linking is unlocked.
    /// </summary>
    public static TabPage MakePage(ItemLinkingType type)
    {
        var sets = new LinkingSetsUI(type);
        return new TabPage(Text("feature_name_item_linking"), sets)
        {
            Notification = ItemLinkingService.GetNotificationType(type),
            IsOffered = static () => Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.item_linking),
            Opened = sets.Open,
        };
    }

    /// <summary>Updates all sets, and scrolls to the first one that can be raised.</summary>
    public void Open()
    {
        ReloadData();
        this.StartDelayMethodByFrame(2, ScrollToItemCanEnhance);
    }

    // While this list is open, items can change in the slots above, and sets can be raised in the modal of link sets.
    protected override void Created()
    {
        WorldMessenger.Sub<OwnedItemsChange>(ReloadIfEnabled).AddTo(this);
        WorldMessenger.Sub<LinkingEnhanceMessage>(ReloadIfEnabled).AddTo(this);
    }

    private void ReloadIfEnabled()
    {
        if (IsEnabled)
        {
            ReloadData();
        }
    }

    private void ReloadData()
    {
        foreach (var row in rows)
        {
            row.ReloadData();
        }
    }

    private void OnClickedEnhance(int id)
    {
        if (PlayerService.ItemLinkingService.EnhanceLinkingByTab(type, id))
        {
            Game.Sound.PlayInterfaceSound(Sound.AudioUtility.GetAudioClip(Sound.AudioClipName.enhance_stat));
            ScrollToItemCanEnhance();
        }
    }

    private void ScrollToItemCanEnhance()
    {
        if (Array.Find(rows, static row => row.CanEnhance) is { } row)
        {
            UtilityGame.ScrollToCenter(this, row, 1, ScrollTime);
        }
        else
        {
            ScrollTo(Vector2.Zero, 0);
        }
    }
}
