using System.Globalization;
using Preview;

namespace UI;

/// <summary>One reward: its picture on a card in the colour of its rarity, and its amount.</summary>
/// <remarks>It can be reused for another reward at any time.</remarks>
public class ModuleUiItemReward(float size = 160) : ItemCard(size)
{
    private const int Unlimited = -1;

    /// <summary>Whether the amount is written with all digits instead of shortened.</summary>
    public bool ShowsAllValues { get; init; }

    /// <summary>Shows the amount of a reward in a label.</summary>
    public static void ShowValue(NumberLabel label, ResourceItem item, bool showAllValues = false)
    {
        label.Active = ResourceKinds.Find(item.ResourceType, item.ResourceId)?.ShowsAmount != false;
        if (item.ResourceBigNumber.GetValueInInteger() == Unlimited)
        {
            label.Set(LocalizeConstant.INFINITY_STRING_ICON);
        }
        else if (showAllValues || ResourceService.IsGem(item))
        {
            label.Set(item.ResourceBigNumber.GetValueInDouble().ToString("0.##", CultureInfo.CurrentCulture));
        }
        else
        {
            label.Set(item.ResourceBigNumber);
        }
    }

    /// <summary>Shows a reward.</summary>
    /// <param name="item">The reward.</param>
    /// <param name="isShowPreview">Whether a click explains the reward. Otherwise clicks go through the card.</param>
    public void InitData(ResourceItem item, bool isShowPreview = false)
    {
        SetData(item.ResourceType, item.ResourceId);
        ShowValue(Amount, item, ShowsAllValues);
        if (Amount.Text is not LocalizeConstant.INFINITY_STRING_ICON)
        {
            Span<char> text = stackalloc char[33];
            text.TryWrite($"x{Amount.Text}", out var length);
            Amount.Set(text[..length]);
        }

        Touchable = false;
        if (isShowPreview)
        {
            this.PreviewOnClick(item.ResourceType, item.ResourceId);
        }
    }
}
