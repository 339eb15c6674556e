using Preview;
using Sound;
using Tutorial;

namespace Owned;

/// <summary>
/// The modal with the details of a weapon, armor, skill or pet, and the buttons to equip, enhance and fuse it.
/// </summary>
/// <remarks>
/// Arguments: the item's id, and whether a tutorial leads the player here, or <see cref="PreviewArgument"/>.
/// </remarks>
public abstract class ModalOwnedDetail(OwnedItems items) : Modal
{
    /// <summary>The second argument that hides the buttons.</summary>
    internal const string PreviewArgument = "preview";

    private readonly BaseButtonUI equipBtn = SetSize(new BaseButtonUI(ButtonStyle.Blue, Text(LocalizeConstant.EQUIP)));
    private readonly BaseButtonUI removeBtn = SetSize(new BaseButtonUI(ButtonStyle.Blue, Text(LocalizeConstant.REMOVE)));
    private readonly BaseButtonUI enhanceBtn = SetSize(new ButtonHold(ButtonStyle.Green, Text(LocalizeConstant.ENHANCE)));
    private readonly BaseButtonUI fuseBtn = SetSize(new BaseButtonUI(ButtonStyle.Green, Text(LocalizeConstant.FUSE)));
    private readonly Column unownedObj = new()
    {
        Grow = 1,
        Children =
        [
            new Label(Text(LocalizeConstant.UNOWNED), TextStyle.Button) { Align = TextAlign.Center },
            new Label(Text(LocalizeConstant.UNOWNED_HINT), TextStyle.Secondary) { Align = TextAlign.Center },
        ],
    };

    private readonly Label unlockHintTxt = new(TextStyle.Secondary) { Align = TextAlign.Center, Margin = (0, 16, 0, 0) };
    private Row? actionButtons;
    private DetailHeader? header;
    private IReadOnlyList<DetailSection> sections = [];

    public override IReadOnlyList<Sample> Samples => OwnedSamples.MakeDetailSamples(items);

    /// <summary>The id of the item that is shown.</summary>
    protected int Id => Args is [int id, ..] ? id : items.Table.Ids[0];

    /// <summary>Whether the player can unequip the item.</summary>
    protected virtual bool CanUnequip => false;

    private bool IsPreview => Args is [_, PreviewArgument];

    /// <summary>Opens the modal with the details of an item.</summary>
    public static void Open(ResourceType type, int id, bool isTutorial = false) =>
        UIService.OpenModalAsync(FindDetailsModal(type), args: [id, isTutorial]).Forget();

    /// <summary>Opens the modal with the details of an item, without its buttons.</summary>
    public static void OpenPreview(ResourceType type, int id) =>
        UIService.OpenModalAboveAsync(FindDetailsModal(type), id, PreviewArgument).Forget();

    public override void Initialize(object[] args)
    {
        ReloadData();
        if (args is [_, true] && equipBtn.Active)
        {
            TutorialHand.PointAt(this, equipBtn, TutorialHandDirection.right_up);
        }
    }

    protected override void Created() => WorldMessenger.Sub<OwnedItemsChange>(change =>
    {
        if (change.ResourceType == items.ResourceType)
        {
            ReloadData();
        }
    }).AddTo(this);

    protected override Node Build()
    {
        equipBtn.Clicked = OnClickEquip;
        removeBtn.Clicked = OnClickRemove;
        enhanceBtn.Clicked = OnClickEnhance;
        fuseBtn.Clicked = OnClickFuse;
        actionButtons = new Row
        {
            Gap = 28,
            Margin = (4, 16, 4, 0),
            Align = Anchor.Middle,
            Children = [unownedObj, equipBtn, removeBtn, enhanceBtn, fuseBtn],
        };
        header = new DetailHeader(items, Id, BuildPortrait(), BuildLabels());
        sections =
        [
            .. BuildSections(),
            new BonusSection(LocalizeConstant.OWNED_EFFECT, items, Id, level => items.GetOwnedEffects(Id, level)),
        ];
        return new ModalPanel(LocalizeService.GetLocalizeResourceName(items.ResourceType, Id))
        {
            Hue = Hues.Of(RarityService.GetRarity(items.ResourceType, Id)),
            HasCloseButton = true,
            Padding = (ModalPanel.SidePadding, 84, ModalPanel.SidePadding, ModalPanel.BottomPadding),
            Children =
            [
                header,
                .. sections,
                unlockHintTxt,
                actionButtons,
            ],
        };
    }

    /// <summary>Builds the picture of the item, as large as there is room.</summary>
    protected virtual Node BuildPortrait() =>
        new Picture(LoadSpriteService.LoadIcon(items.ResourceType, Id)) { Size = 236, Anchor = Anchor.Middle };

    /// <summary>Builds further labels, such as the types of a pet.</summary>
    protected virtual IEnumerable<Node> BuildLabels() => [];

    /// <summary>Builds the sections that only this kind of items has.</summary>
    protected abstract IReadOnlyList<DetailSection> BuildSections();

    /// <summary>Equips the item, or lets the player choose a slot for it.</summary>
    protected abstract void OnClickEquip();

    protected virtual void OnClickRemove()
    {
    }

    private static ModalType FindDetailsModal(ResourceType type) => ResourceKinds.Find(type)!.DetailsModal;

    private static BaseButtonUI SetSize(BaseButtonUI button)
    {
        button.Grow = 1;
        button.MaxWidth = 540;
        button.Height = 108;
        return button;
    }

    private void ReloadData()
    {
        header!.LoadData();
        foreach (var section in sections)
        {
            section.LoadData();
        }

        var (isOwned, isEquipped, canEnhance) = (items.IsOwned(Id), items.IsEquipped(Id), items.CanEnhance(Id));
        var canChangeItem = isOwned && !IsPreview;
        unlockHintTxt.Text = PreviewService.GetUnlockHint(items.ResourceType, Id);
        unlockHintTxt.Active = unlockHintTxt.Text.Length > 0;
        actionButtons!.Active = canChangeItem || !isOwned;
        unownedObj.Active = !isOwned;
        equipBtn.Active = canChangeItem && !isEquipped;
        removeBtn.Active = canChangeItem && CanUnequip && isEquipped;
        enhanceBtn.Active = canChangeItem && !items.IsMaxLevel(Id);
        enhanceBtn.SetSprite(canEnhance);
        enhanceBtn.SetNoti(canEnhance);
        if (!canEnhance)
        {
            enhanceBtn.StopHolding();
        }

        fuseBtn.Active = canChangeItem && items.CanFuse(Id);
    }

    private void OnClickEnhance()
    {
        var code = items.EnhanceOne(Id).LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            enhanceBtn.StopHolding();
            UIService.ShowLogicCodePopup(code);
            return;
        }

        Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.enhance_stat));
    }

    private void OnClickFuse()
    {
        var result = items.FuseOne(Id);
        if (result.LogicCode != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(result.LogicCode);
            return;
        }

        UIService.CloseModal(this, playAnimation: false);
        UIService.ShowFuseEnhanceModal(new[] { result.Reward! }, false);
    }
}
