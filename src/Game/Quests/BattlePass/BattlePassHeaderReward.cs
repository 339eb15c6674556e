using BattlePass.Message;

namespace BattlePass;

/// <summary>The title of the premium track, with a lock until the player has bought it.</summary>
public sealed class BattlePassHeaderReward : Row
{
    private readonly Picture iconLockPremium = new("icon_menu/lock") { Size = 36 };

    public BattlePassHeaderReward()
    {
        Gap = 8;
        Children =
        [
            new Picture("icon_menu/membership") { Size = 42 },
            new Label(Text(LocalizeConstant.PREMIUM), TextStyle.Strong) { Color = Palette.Gold },
            iconLockPremium,
        ];
    }

    protected override void Created()
    {
        Handle();
        WorldMessenger.Sub<BpPurchasePremiumPack>(Handle).AddTo(this);
    }

    private void Handle() => iconLockPremium.Active = !PlayerService.BattlePassService.IsUnlockPremium();
}
