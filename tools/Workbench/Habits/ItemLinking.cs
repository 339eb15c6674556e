using ItemLinking;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Raises the levels of all link sets, which costs nothing.</summary>
    public Habit EnhanceItemLinking { get; } = new(FeatureType.item_linking, static () =>
    {
        foreach (var type in Enum.GetValues<ItemLinkingType>())
        {
            PlayerService.ItemLinkingService.EnhanceAllLinking(type);
        }
    });
}
