using GiftCodeClient;
using SkiaSharp;

[assembly: ModalView<ModalGiftCode>(ModalType.modal_coupon, IsQueued = true)]

namespace GiftCodeClient;

/// <summary>The modal in which the player enters a gift code.</summary>
public sealed class ModalGiftCode : Modal
{
    private static readonly SKColor LightColor = new(0xFFFFB45A);

    private readonly TextInput inputField = new()
    {
        Height = 130,
        Padding = (42, 10),
        Style = TextStyle.Title with { Size = 50, Outline = 0 },
        MaxLength = 40,
    };

    private readonly BaseButtonUI claimBtn = new(ButtonStyle.Green)
    {
        Width = 620,
        Height = 140,
        Anchor = Anchor.Middle,
        Children = [new Label(Text(LocalizeConstant.CLAIM), TextStyle.Button with { Size = 48 }) { Align = TextAlign.Center }],
    };

    public override IReadOnlyList<Sample> Samples => [new("empty"), new("typed", "heartrose")];

    public override void Initialize(object[] args)
    {
        claimBtn.Clicked = () => OnClickClaim().Forget();
        inputField.Submitted = _ => claimBtn.Click();
        inputField.Text = args is [string code] ? code : "";
    }

    public override void DidPushEnter() => Game.Interface.Focus = inputField;

    protected override Node Build() => new ModalPanel(Text(LocalizeConstant.GIFT_CODE))
    {
        HasCloseButton = true,
        Padding = (ModalPanel.SidePadding, 96, ModalPanel.SidePadding, 52),
        Gap = 36,
        Children =
        [
            new GlowingIcon("icon_menu/gift", LightColor, 180),
            new Label(Text(LocalizeConstant.GIFT_CODE_DES), TextStyle.Row with { Size = 34 })
            {
                Align = TextAlign.Center,
                Wraps = true,
            },
            inputField,
            claimBtn,
        ],
    };

    private async Task OnClickClaim()
    {
        if (inputField.Text.Length == 0)
        {
            // The blinking caret shows the player that the code is missing.
            Game.Interface.Focus = inputField;
            return;
        }

        // Only one request at a time. The code stays in the field until the player has its gift.
        claimBtn.Interactable = false;
        try
        {
            var code = inputField.Text.Trim().ToLowerInvariant();
            if (UIService.ShowResult(await Singleton.Of<GiftCodeClaimService>().ClaimGiftCode(code)))
            {
                inputField.Text = "";
            }
        }
        finally
        {
            claimBtn.Interactable = true;
            Game.Interface.Focus = inputField;
        }
    }
}
