namespace EventLetter;

/// <summary>A prize, and how many of it are left in the pool.</summary>
public sealed class EventLetterItemGachaUI : Column
{
    private static readonly TextStyle AvailableStyle = TextStyle.Strong;
    private static readonly TextStyle NoneLeftStyle = AvailableStyle with { Color = Palette.Warning };

    private readonly ItemGachaConfig config;
    private readonly ModuleUiItemReward icon = new(176);
    private readonly NumberLabel poolTxt = new(AvailableStyle) { Align = TextAlign.Center };

    public EventLetterItemGachaUI(ItemGachaConfig config)
    {
        this.config = config;
        Gap = 8;
        Children = [icon, poolTxt];
        icon.InitData(config.Reward, isShowPreview: true);
    }

    public void LoadRemainGacha()
    {
        var remainingCount = PlayerService.EventService.EventLetterService.GetRemaining(config);
        poolTxt.Set(remainingCount, config.NumberInPool);
        poolTxt.Style = remainingCount > 0 ? AvailableStyle : NoneLeftStyle;
        icon.Alpha = remainingCount > 0 ? 1 : 0.35f;
    }
}
