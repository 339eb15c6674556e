/*
 * Shows a text field for a new name, a counter of its length and a button with the price.
 * Initialize wires the events: each edit runs ShowLength, which also calls SetPrice, so counter
 * and button follow the text. Enter and the button both lead to OnClickRename, which hands the
 * name to PlayerAuthService.OnRename. That method checks the name, asks for confirmation and takes
 * the gems; the outcome comes back through OnRenamed, which closes the modal or returns focus to
 * the field.
 */
using System.Globalization;
using Authentication;
using Settings;

[assembly: ModalView<ModalRename>(ModalType.modal_rename)]

namespace Settings;

/// <summary>Lets players choose their name: once for free, later for gems.</summary>
public sealed class ModalRename : Modal
{
    private const int PRICE_RENAME = 1000;

    private readonly TextInput input = new()
    {
        Height = 124,
        Margin = 5,
        Padding = (44, 10, 140, 10),
        Style = TextStyle.Title,
        MaxLength = PlayerAuthHelper.MaxNameLength,
    };

    private readonly HeroBanner hero = new() { Height = 360 };
    private readonly NumberLabel lengthLabel = new(TextStyle.Secondary) { Anchor = Anchor.Right, Margin = (0, 0, 38, 0) };

    private readonly SpentButtonUI renameButton = new(text: Text(LocalizeConstant.RENAME))
    {
        StackedFontSize = 40,
        Width = 580,
        Height = 160,
        Anchor = Anchor.Middle,
    };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("first time") { Prepare = static () => PrepareSample(hasRenamedBefore: false, 0) },
        new("too expensive") { Prepare = static () => PrepareSample(hasRenamedBefore: true, 0) },
        new("rich") { Prepare = static () => PrepareSample(hasRenamedBefore: true, 5000) },
    ];

    /// <summary>
    /// Worked out anew on each read from the saved IsRename flag: 0 gems before the first rename,
    /// 1000 after it.
    /// </summary>
    private static BigNumber Price => new(UnitType.normal, Auth.IsRename() ? PRICE_RENAME : 0);

    private static PlayerAuthService Auth => PlayerService.PlayerAuthService;

    public override void Initialize(object[] args)
    {
        hero.ShowHeroBanner(PlayerService.HeroService.GetHeroUsing());
        input.Edited = ShowLength;
        input.Submitted = _ => OnClickRename();
        renameButton.Clicked = OnClickRename;
        // A MoneyType message runs SetPrice again; otherwise canPay would stay as it was at the
        // last edit.
        WorldMessenger.Sub<MoneyType>(SetPrice).AddTo(this);
        // Sets the counter to 0 of 12 and prepares the button before the player types anything.
        ShowLength("");
    }

    public override void DidPushEnter() => Game.Interface.Focus = input;

    // If the player declines the new name when asked to confirm it, they can continue typing at once.
    public override void DidPopEnter() => Game.Interface.Focus = input;

    protected override Node Build() => new ModalPanel(Text(LocalizeConstant.NEW_NAME))
    {
        Hue = Hues.App,
        HasCloseButton = true,
        Padding = (ModalPanel.SidePadding, 96, ModalPanel.SidePadding, 56),
        Children =
        [
            hero,
            new Box { CornerRadius = 30, Fill = Palette.Edge, Children = [input, lengthLabel] },
            new Label(Text(LocalizeConstant.NAME_LENGTH), TextStyle.Body with { Size = 30 })
            {
                Align = TextAlign.Center,
                Margin = (0, 0, 0, 24),
            },
            renameButton,
        ],
    };

    private static void PrepareSample(bool hasRenamedBefore, int gems)
    {
        // Replaces the whole profile, so the sample's name and email are empty, whereas the gems
        // below are added to the balance.
        Singleton.Of<PlayerSaveLoadService>().AuthCollection.SaveData(new PlayerAuthCollection { IsRename = hasRenamedBefore });
        PlayerService.MoneyService.AddMoney(MoneyType.gem, gems);
    }

    private void ShowLength(string name)
    {
        // Counts text elements, as the check in PlayerAuthHelper does: an e followed by a
        // combining accent is two chars, but counts as one.
        lengthLabel.Set(new StringInfo(name).LengthInTextElements, PlayerAuthHelper.MaxNameLength);
        SetPrice();
    }

    private void SetPrice()
    {
        var canPay = PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.gem, Price);
        if (Auth.IsRename())
        {
            renameButton.SetMoneyIcon(MoneyType.gem);
            renameButton.SetData(PRICE_RENAME, canPay);
        }
        else
        {
            renameButton.SetData(Text(LocalizeConstant.FREE), canInteractable: true);
        }

        // A grey button still works: it tells what is wrong with the name, or that there are too few gems.
        renameButton.SetSprite(canPay && PlayerAuthHelper.IsValidName(input.Text));
    }

    /// <summary>
    /// Runs even while the button is grey, as OnRename does the checks and reports the reason. If
    /// the player cancels the confirmation, OnRenamed isn't called.
    /// </summary>
    private void OnClickRename() => Auth.OnRename(
        Price, input.Text, Singleton.Of<LoadResourceService>().LoadCsv<BannedWordConfigData>().BannedWords, OnRenamed);

    /// <summary>
    /// Called at once if a check fails, otherwise after the player confirms, when the gems may have
    /// run short.
    /// </summary>
    private void OnRenamed(ResultCode result)
    {
        UIService.ShowLogicCodePopup(result.LogicCode);
        if (result.LogicCode == LogicCode.SUCCESS)
        {
            // The modal below, ModalMyInfo, shows the new name.
            UIService.CloseModal(this);
        }
        else
        {
            Game.Interface.Focus = input;
        }
    }
}
