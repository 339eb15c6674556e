using Preview;

namespace UI;

/// <summary>One reward in a line of text: its picture, and how much of it behind.</summary>
public sealed class InlineReward : Button, ISampled
{
    private readonly Picture icon;
    private readonly NumberLabel value = new(TextStyle.Strong);

    /// <param name="size">The height of the picture.</param>
    public InlineReward(float size)
    {
        icon = new Picture { Size = size };
        Children = [icon, value];
    }

    public static Node MakeSample()
    {
        var reward = new InlineReward(62);
        reward.InitData(new ResourceItem(ResourceType.money, (int)MoneyType.gem, 50), isShowPreview: true);
        return new Row { Children = [reward] };
    }

    /// <inheritdoc cref="ModuleUiItemReward.InitData"/>
    public void InitData(ResourceItem item, bool isShowPreview = false)
    {
        icon.Key = LoadSpriteService.LoadIcon(item.ResourceType, item.ResourceId);
        ModuleUiItemReward.ShowValue(value, item);
        Touchable = false;
        if (isShowPreview)
        {
            this.PreviewOnTap(item.ResourceType, item.ResourceId);
        }
    }
}
