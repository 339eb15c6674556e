using Character;
using Player.Message;

namespace UI;

/// <summary>A row with the present value of one of the hero's stats.</summary>
public sealed class HeroStatElement : Row
{
    /// <summary>The lowest height of a row. Rows are higher where there is room.</summary>
    public const float BaseHeight = 138;

    private readonly Picture icon = new() { Size = 78 };
    private readonly Label statName = new(TextStyle.Secondary);
    private readonly NumberLabel statValueTxt = new(TextStyle.Strong with { Size = 42 });
    private StatType statType;

    public HeroStatElement()
    {
        Height = BaseHeight;
        Padding = (14, 12, 14, 18);
        Gap = 20;
        Background = "ui/row";
        Children =
        [
            new Box { Size = 96, Align = Anchor.Middle, Background = "ui/well", Children = [icon] },
            new Column { Grow = 1, Children = [statName, statValueTxt] },
        ];
    }

    public void InitData(StatType stat)
    {
        statType = stat;
        icon.Key = LoadSpriteService.LoadStatIcon(stat);
        statName.Text = Text(stat.ToString());
        ShowValue();
    }

    protected override void Created()
    {
        WorldMessenger.Sub<PlayerStatEnhanceMessage>(message =>
        {
            if (message.StatType == statType)
            {
                ShowValue();
            }
        }).AddTo(this);
        WorldMessenger.Sub<PlayerStatChange>(ShowValue).AddTo(this);
    }

    private void ShowValue() => statValueTxt.Set(PlayerService.PlayerStatsService.GetValueText(statType));
}
