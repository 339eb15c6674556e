using ItemLinking;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Raises all sets, which costs nothing.</summary>
    public Habit RaiseLinks { get; } = new(FeatureType.item_linking, static () =>
    {
        foreach (var type in Enum.GetValues<ItemLinkingType>())
        {
            PlayerService.ItemLinkingService.EnhanceAllLinking(type);
        }
    });
}
