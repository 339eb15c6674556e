using UI.Message;

namespace UI.Model;

/// <summary>Shows the hero's power as a number.</summary>
public sealed class PowerUI : Row
{
    private readonly NumberLabel powerTxt;

    public PowerUI(float size = 32)
    {
        Gap = 4;
        powerTxt = new NumberLabel(TextStyle.Strong with { Size = size, Color = Palette.Gold });
        Children = [new Picture("icon_menu/power") { Size = size * 1.4f }, powerTxt];
    }

    /// <summary>Shows a toast that says what the hero's power means.</summary>
    public static void Explain() =>
        UIService.ShowToastNotification(Text(LocalizeConstant.POWER_DES));

    public void UpdatePower(BigNumber power) => powerTxt.Set(power);

    protected override void Created() =>
        WorldMessenger.Sub<UpdatePowerMessage>(message => UpdatePower(message.Value)).AddTo(this);

    protected override void Enabled() => UpdatePower(PlayerService.PlayerStatsService.GetPower());
}
