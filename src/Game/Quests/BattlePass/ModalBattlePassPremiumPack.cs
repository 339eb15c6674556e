using IAP;
using Tracking;

[assembly: ModalView<BattlePass.ModalBattlePassPremiumPack>(ModalType.modal_battle_pass_purchase)]

namespace BattlePass;

/// <summary>The packs that open the premium track.</summary>
public sealed class ModalBattlePassPremiumPack : Modal
{
    private readonly IReadOnlyList<BattlePassIAPDetailCsv> packs = PlayerService.BattlePassService.GetPremiumPacks();

    public override IReadOnlyList<Sample> Samples =>
    [
        new("to buy"),
        new("bought") { Prepare = PlayerService.BattlePassService.CheatPremium },
    ];

    public override void Initialize(object[] args)
    {
        foreach (var pack in packs)
        {
            FirebaseProductShowTracker.LogProductShow(pack.GameProductId, ProductShowPositionType.pop_up_battle_pass, 0);
        }
    }

    protected override Node Build() => new ModalPanel(Text(IAPHelper.GetNameKey(packs[0].GameProductId)))
    {
        Hue = Hues.Season,
        TitleIcon = "icon_menu/battle_pass",
        HasCloseButton = true,
        Children = [.. packs.Select((pack, i) => new BattlePassPackUI(pack, isLarge: i > 0))],
    };
}
