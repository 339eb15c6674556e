namespace Owned;

/// <summary>Builds the samples of the sheets and modals in this folder: typical states of a player's items.</summary>
public static class OwnedSamples
{
    /// <summary>
    /// Samples of a sheet: with the first items, after some weeks, with all items at the highest level, and while the
    /// player chooses a slot.
    /// </summary>
    public static IReadOnlyList<Sample> MakeSheetSamples(OwnedItems items, MessageId? selectingMessage)
    {
        Sample[] samples =
        [
            new("first finds") { Prepare = () => EarnItems(items, 0, 1, 4), Seconds = 2 },
            new("weeks later") { Prepare = () => GiveShareOfItems(items, 0.7f, 46), Seconds = 2 },
            new("the end") { Prepare = () => GiveShareOfItems(items, 1, 100), Seconds = 2 },
        ];
        return selectingMessage is { } message
            ? [.. samples, new("choosing") { Prepare = () => BeginSlotChoice(items, message), Seconds = 2 }]
            : samples;
    }

    /// <summary>Samples of an item's details: not owned, owned, without buttons, equipped, or ready to be fused.</summary>
    public static IReadOnlyList<Sample> MakeDetailSamples(OwnedItems items)
    {
        var ids = items.Table.Ids;
        return
        [
            new("not found", ids[^1]),
            new("found", ids[3]) { Prepare = () => GiveShareOfItems(items, 0.7f, 46) },
            new("only to be read", ids[3], ModalOwnedDetail.PreviewArgument) { Prepare = () => GiveShareOfItems(items, 0.7f, 46) },
            new("equipped", ids[^1])
            {
                Prepare = () =>
                {
                    RaiseLevel(items, ids[^1], 46);
                    items.OnEarn(ids[^1], 99);
                    items.QuickEquip();
                },
            },
            new("the end", ids[^2])
            {
                Prepare = () =>
                {
                    RaiseLevel(items, ids[^2], OwnedConstant.LEVEL_MAX);
                    items.OnEarn(ids[^2], 17);
                },
            },
        ];
    }

    private static void EarnItems(OwnedItems items, params ReadOnlySpan<int> indexes)
    {
        foreach (var index in indexes)
        {
            items.OnEarn(items.Table.Ids[index], index + 1);
        }
    }

    private static void BeginSlotChoice(OwnedItems items, MessageId selectingMessage)
    {
        GiveShareOfItems(items, 0.7f, 46);
        Game.Current.Scene.Root.After(1, () => MessengerExtension.Pub(selectingMessage, items.Table.Ids[0]));
    }

    /// <summary>
    /// Gives the player a share of all items. The first one has the given level, and others less unless it is the
    /// highest level.
    /// </summary>
    private static void GiveShareOfItems(OwnedItems items, float share, int level)
    {
        var ids = items.Table.Ids.Take((int)(items.Table.Ids.Count * share)).ToArray();
        foreach (var (i, id) in ids.Index())
        {
            RaiseLevel(items, id, level == OwnedConstant.LEVEL_MAX ? level : Math.Max(1, level - (i * level / ids.Length)));
            items.OnEarn(id, 1 + (i * 7 % 12));
        }

        items.QuickEquip();
    }

    private static void RaiseLevel(OwnedItems items, int id, int level)
    {
        while (items.GetLevel(id) < level)
        {
            items.OnEarn(id, items.GetFragmentRequire(items.GetLevel(id)));
            items.EnhanceOne(id);
        }
    }
}
