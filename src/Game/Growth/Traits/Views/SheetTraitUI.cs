using SkiaSharp;
using Sound;
using Trait;
using Tutorial;

[assembly: SheetView<SheetTraitUI>(SheetType.sheet_trait)]

namespace Trait;

/// <summary>The sheet with the player's traits, and the buttons that draw new ones.</summary>
public sealed partial class SheetTraitUI : Sheet
{
    private readonly TraitService service = PlayerService.TraitService;
    private readonly ItemViewIconUI[] synergyIcons =
        [.. Enum.GetValues<TraitSynergy>().Select(static synergy => new ItemViewIconUI(synergy))];

    private readonly TraitRowUI[] rows;
    private readonly Column traitList;
    private readonly Node emptyObj;
    private readonly BaseButtonUI autoChangeTraitBtn = new(ButtonStyle.Violet) { Grow = 1, Height = 92 };
    private readonly SpentButtonUI changeTraitBtn;

    public SheetTraitUI()
    {
        rows = [.. Enumerable.Range(1, TraitService.TRAIT_SLOT_MAX).Select(slot => new TraitRowUI(slot, OnLockTrait))];
        traitList = new Column { Grow = 1, Gap = 12, Children = rows };
        emptyObj = new Column
        {
            Grow = 1,
            Background = "ui/well",
            Align = Anchor.Middle,
            Gap = 22,
            Padding = 60,
            Children =
            [
                new GlowingIcon(LoadSpriteService.LoadCurrencyIcon(TraitService.TRAIT_MONEY_TYPE), new SKColor(0xFF8A5CF0), 260)
                {
                    Margin = 60,
                },
                new Label(Text(LocalizeConstant.TRAIT_EMPTY), TextStyle.Title) { Align = TextAlign.Center },
                new Label(Text(LocalizeConstant.TRAIT_EMPTY_DES), TextStyle.Secondary with { Size = 32 })
                {
                    Wraps = true,
                    Align = TextAlign.Center,
                },
            ],
        };
        autoChangeTraitBtn.Clicked = OnClickedAutoChangeTrait;
        changeTraitBtn = new SpentButtonUI(TraitService.TRAIT_MONEY_TYPE, Text("change"))
        {
            Grow = 1.3f,
            Height = 92,
            Clicked = OnClickedChangeTrait,
        };
    }

    public override void WillEnter(object[] args)
    {
        service.AutoChange = false;
        ReloadAllRow();
    }

    public void ShowTutorialHandChangeTrait() =>
        TutorialHand.PointAt(this, changeTraitBtn, TutorialHandDirection.right_down, afterFrames: 4);

    /// <summary>Lets the tutorial hand point at a lock.</summary>
    /// <remarks>
    /// The row is the owner of this request: the tutorial calls <see cref="HideTutorialHand"/> at about the same time,
    /// which removes all requests of the sheet.
    /// </remarks>
    public void ShowTutorialHandLock()
    {
        if (service.IsHaveTrait())
        {
            TutorialHand.PointAt(rows[0], rows[0].LockTransform, TutorialHandDirection.left_down, afterFrames: 4);
        }
    }

    public void HideTutorialHandLock() => TutorialHand.Hide(rows[0]);

    public void HideTutorialHand() => TutorialHand.Hide(this);

    protected override void Created() => WorldMessenger.Sub<MoneyType>(type =>
    {
        if (IsEnabled && type == TraitService.TRAIT_MONEY_TYPE)
        {
            ShowButtons();
        }
    }).AddTo(this);

    // Automatic drawing costs keys, so it stops when the player no longer sees the traits.
    protected override void Disabled() => service.AutoChange = false;

    protected override Node Build() => new Column
    {
        Children =
        [
            new Row
            {
                Gap = 14,
                Margin = (0, 0, 0, 16),
                Children =
                [
                    new Row { Grow = 1, Height = 110, Background = "ui/well", Align = Anchor.Middle, Gap = 32, Children = synergyIcons },
                    MakeButton(LoadSpriteService.LoadTraitSynergyIcon(TraitSynergy.Human), ModalType.modal_trait_synergy),
                    MakeButton("icon_menu/info", ModalType.modal_trait_info),
                ],
            },
            traitList,
            emptyObj,
            new SheetActionBar
            {
                Children = [new CurrencyMoneyIconUI(TraitService.TRAIT_MONEY_TYPE) { Width = 210 }, autoChangeTraitBtn, changeTraitBtn],
            },
        ],
    };

    private static BaseButtonUI MakeButton(string picture, ModalType modal) => new(ButtonStyle.Blue)
    {
        Width = 104,
        Height = 104,
        Clicked = () => UIService.OpenModalAsync(modal),
        Children = [new Picture(picture) { Size = 62 }],
    };

    private void ReloadAllRow()
    {
        foreach (var row in rows)
        {
            row.ReloadData();
        }

        traitList.Active = service.IsHaveTrait();
        emptyObj.Active = !traitList.Active;
        foreach (var (synergy, icon) in synergyIcons.Index())
        {
            icon.SetData(service.GetActiveTraitSynergy((TraitSynergy)synergy));
        }

        ShowButtons();
    }

    private void ShowButtons()
    {
        var canChange = service.CanChangeTrait(out var cost).LogicCode;
        changeTraitBtn.SetData(cost, canChange == LogicCode.SUCCESS, canChange == LogicCode.NOT_ENOUGH_RESOURCES);
        autoChangeTraitBtn.Text = Text(service.AutoChange ? LocalizeConstant.STOP : LocalizeConstant.AUTO_CHANGE);
        autoChangeTraitBtn.SetSprite(service.AutoChange || canChange == LogicCode.SUCCESS);
    }

    private void OnLockTrait(int slot)
    {
        service.ChangeLockTraitStatus(slot);
        if (service.GetTraitInSlot(slot) is { TraitLocked: true } && service.GetTraitCost(out var locked) > 0 && locked == 1)
        {
            UIService.ShowToastNotification(Text(LocalizeConstant.TRAIT_LOCK_X, TraitService.TRAIT_COST_PER_LOCK));
        }

        ReloadAllRow();
    }

    private void OnClickedChangeTrait()
    {
        if (service.AutoChange)
        {
            service.AutoChange = false;
        }

        ConfirmTraitLoss(ChangeTrait);
    }

    private void ChangeTrait()
    {
        if (CanChange() && service.ChangeTrait().LogicCode == LogicCode.SUCCESS)
        {
            Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.enhance_stat));
            ReloadAllRow();
        }
    }

    private void OnClickedAutoChangeTrait()
    {
        if (service.AutoChange)
        {
            service.AutoChange = false;
            ShowButtons();
        }
        else if (CanChange())
        {
            ConfirmTraitLoss(() => UIService.OpenModalAsync(
                ModalType.modal_trait_auto_change, args: new ModalTraitAutoChangeData(AutoChangeTrait)));
        }
    }

    private bool CanChange()
    {
        var code = service.CanChangeTrait(out _).LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
        }

        return code == LogicCode.SUCCESS;
    }

    // Runs an action. If a good trait isn't locked and would be lost, asks the player first.
    private void ConfirmTraitLoss(Action action)
    {
        if (service.HasTraitTierSUnlocked(TraitRarity.S))
        {
            UIService.OpenModalPopupWarning(action, Text(LocalizeConstant.HAVE_TRAIT_HIGHER_RANK_SURE_TO_RESET));
        }
        else
        {
            action();
        }
    }

    private void AutoChangeTrait(TraitRarity rarity)
    {
        service.AutoChange = IsEnabled;
        StartCoroutine(service.AutoChangeTrait(ReloadAllRow, FinishAutoChange, rarity, static () => PopupQueue.IsNoViewOpen));

        void FinishAutoChange()
        {
            ReloadAllRow();
            if (service.HasTraitTierSUnlocked(rarity))
            {
                Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.congratulation));
            }
        }
    }
}
