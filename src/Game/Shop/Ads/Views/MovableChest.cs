namespace MovableAds;

/// <summary>The chest with wings. Its colours tell what is in it.</summary>
public sealed class MovableChest : FigureView
{
    public MovableChest()
        : base("shop/movable_chest")
    {
    }

    public void SetSkin(ResourceItem reward) => Figure!.Skin = (MoneyType)reward.ResourceId switch
    {
        MoneyType.gold => "teal>gold gold>ruby",
        MoneyType.gem => "teal>sky",
        _ => Figure.Skin,
    };
}
