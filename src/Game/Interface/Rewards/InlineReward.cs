using Preview;

namespace UI;

/// <summary>One reward in a line of text: its picture and its amount, or a hero's face and name.</summary>
public sealed class InlineReward : Button, ISampled
{
    private const float HeroIconScale = 1.8f;

    private readonly float size;
    private readonly Picture icon;
    private readonly NumberLabel value = new(TextStyle.Strong);

    /// <param name="size">The height of the picture. That of a hero is higher.</param>
    public InlineReward(float size)
    {
        this.size = size;
        icon = new Picture();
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
        icon.Size = item.ResourceType == ResourceType.hero ? size * HeroIconScale : size;
        ModuleUiItemReward.ShowValue(value, item);
        if (item.ResourceType == ResourceType.hero)
        {
            value.Active = true;
            value.Set(LocalizeService.GetLocalizeResourceName(ResourceType.hero, item.ResourceId));
        }

        Touchable = false;
        if (isShowPreview)
        {
            this.PreviewOnClick(item.ResourceType, item.ResourceId);
        }
    }
}
