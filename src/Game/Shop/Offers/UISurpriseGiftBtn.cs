using Shop.Message;
using UnlockFeature;

namespace UI;

/// <summary>The gift on the main screen, with the time it stays. It is there only while it is offered.</summary>
public sealed class UISurpriseGiftBtn : Box
{
    private readonly BaseButtonUI iconBtn;
    private readonly TimeRemainUI timeRemainUi = new() { Style = TextStyle.Row with { Size = 24, Outline = 0.14f } };

    public UISurpriseGiftBtn()
    {
        iconBtn = new BaseButtonUI
        {
            Children =
            [
                new Column { Align = Anchor.Middle, Gap = -4, Children = [new Picture("icon_menu/gift") { Size = 84 }, timeRemainUi] },
            ],
            Clicked = static () => UIService.OpenActivityAsync(ActivityType.activity_surprise_gift_suggest).Forget(),
        };
        Add(iconBtn);
    }

    protected override void Created() => WorldMessenger.Sub<ClaimSurpriseGift>(Load).AddTo(this);

    protected override void Enabled() => Load();

    private void Load()
    {
        var shop = PlayerService.ShopService;
        iconBtn.Active = Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.shop) && shop.CanShowSurpriseGiftPack();
        if (iconBtn.Active)
        {
            timeRemainUi.SetData(TimeSpan.FromSeconds(shop.GetSurpriseGiftPackRemainTime()), () => iconBtn.Active = false);
        }
    }
}
