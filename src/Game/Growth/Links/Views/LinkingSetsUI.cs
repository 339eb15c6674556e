using ItemLinking.Message;
using Owned;
using UnlockFeature;

namespace ItemLinking;

/// <summary>All link sets of one kind, in the window of links and in the sheets of skills and pets.</summary>
public sealed class LinkingSetsUI : Scroll
{
    private const float ScrollTime = 0.5f;

    private readonly ItemLinkingType type;
    private readonly LinkingRowItemViewUI[] rows;

    public LinkingSetsUI(ItemLinkingType type)
    {
        this.type = type;
        Fades = true;
        rows = [.. PlayerService.ItemLinkingService.GetSets(type).Select(set => new LinkingRowItemViewUI(set, OnClickedEnhance))];
        Content = new Column { Gap = 14, Padding = (0, 4, 0, 30), Children = rows };
    }

    /// <summary>The sets as a second page beside the things that they are made of, once links are open.</summary>
    public static SwitchPage AsPage(ItemLinkingType type)
    {
        var sets = new LinkingSetsUI(type);
        return new SwitchPage(Text("feature_name_item_linking"), sets)
        {
            Notification = ItemLinkingService.GetNotificationType(type),
            IsOffered = static () => Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.item_linking),
            Opened = sets.Open,
        };
    }

    /// <summary>Shows everything as it is now, and the first set that can grow.</summary>
    public void Open()
    {
        ReloadData();
        this.StartDelayMethodByFrame(2, ScrollToItemCanEnhance);
    }

    // Members are raised in the slots above, and sets grow in the window of links too.
    protected override void Created()
    {
        WorldMessenger.Sub<OwnedItemsChange>(Follow).AddTo(this);
        WorldMessenger.Sub<LinkingEnhanceMessage>(Follow).AddTo(this);
    }

    private void Follow()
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
