/*
 * Shows one ring and lets the player equip, remove, enhance or dismantle it. Build lays out the
 * modal and connects the buttons, while LoadData fills in what changes with the stars and the
 * equipped state. LoadData runs on Initialize, after a successful enhancement and on
 * RingEquippedMessage; the equip and remove handlers rely on that message, as they do not refresh
 * anything themselves. Failed service calls go through SucceededOrShowReason, which tells the
 * player why.
 */
using Character;
using Owned;
using Ring;
using Ring.Message;
using Sound;

[assembly: ModalView<ModalRingDetailUI>(ModalType.modal_ring_detail)]

namespace Ring;

/// <summary>The modal with the details of a ring, and the buttons to equip, enhance and dismantle it.</summary>
public sealed class ModalRingDetailUI : Modal
{
    private const float PopTime = 0.12f;
    private static readonly TextStyle NumberStyle = TextStyle.Title with { Size = 50 };

    private readonly Label starTxt = new(NumberStyle with { Color = Palette.Gold });
    private readonly Label attackEffect = new(TextStyle.Strong with { Size = 34 });
    private readonly Label hpEffect = new(TextStyle.Strong with { Size = 34 });
    private readonly SpentButtonUI dismantleBtn =
        new(MoneyType.ring_dust, Text(LocalizeConstant.DISMANTLE), ButtonStyle.Blue) { Height = 92 };

    private readonly BaseButtonUI equipBtn = new(ButtonStyle.Blue, Text(LocalizeConstant.EQUIP)) { Grow = 1, Height = 124 };
    private readonly BaseButtonUI removeBtn = new(ButtonStyle.Blue, Text(LocalizeConstant.REMOVE)) { Grow = 1, Height = 124 };
    private readonly SpentButtonHoldUI enhanceBtn =
        new(MoneyType.ring_dust, Text(LocalizeConstant.ENHANCE)) { StackedFontSize = 34, Grow = 1, Height = 124 };

    private readonly Row equippedObj = new()
    {
        Gap = 10,
        Height = 92,
        Children =
        [
            new Picture("icon_menu/check") { Size = 44 },
            new Label(Text(LocalizeConstant.EQUIPPED), TextStyle.Strong with { Color = Palette.Good }),
        ],
    };

    /// <summary>
    /// The picture of the ring on its card, null until Build has run; kept so that OnClickEnhance
    /// can animate it.
    /// </summary>
    private Box? portrait;

    public override IReadOnlyList<Sample> Samples =>
    [
        new("new") { Prepare = static () => ForgeRing(RarityEnum.common, 1, 0) },
        new("equipped") { Prepare = static () => Rings.EquipRing(ForgeRing(RarityEnum.exotic, 148, 60).Id) },
    ];

    private static RingService Rings => PlayerService.RingService;

    /// <summary>
    /// Looked up anew on each use. Args must be exactly one long to select a ring by id; with other
    /// arguments, the last ring in the list is taken, so a sample can do without an id. Null if no
    /// ring is found.
    /// </summary>
    private PlayerRing? Ring => Args is [long id] ? Rings.GetRing(id) : Rings.GetAllRings().LastOrDefault();

    public static void Open(long ringId) => UIService.OpenModalAsync(ModalType.modal_ring_detail, args: ringId).Forget();

    public override void Initialize(object[] args) => LoadData();

    protected override void Created() => WorldMessenger.Sub<RingEquippedMessage>(LoadData).AddTo(this);

    protected override Node Build()
    {
        // The blank ring only lets the layout be built when there is none. The equip handler and
        // the fixed parts, such as name, rarity, level and effects, keep the ring found here,
        // whereas LoadData and the other handlers look it up again.
        var ring = Ring ?? new PlayerRing();
        dismantleBtn.Clicked = OnClickDismantle;
        equipBtn.Clicked = () => SucceededOrShowReason(Rings.EquipRing(ring.Id));
        removeBtn.Clicked = static () => Rings.UnEquipRing();
        enhanceBtn.Clicked = OnClickEnhance;
        portrait = new Box
        {
            Width = 306,
            Height = 336,
            Children =
            [
                new BannerCard { CardBackground = LoadSpriteService.LoadHolderRaritySprite(ring.Rarity) },
                new Picture(LoadSpriteService.LoadRingIcon(ring.RingSkillId)) { Size = 230, Anchor = Anchor.Middle },
            ],
        };
        return new ModalPanel(LocalizeService.GetLocalizeResourceName(ResourceType.ring, ring.RingSkillId))
        {
            Hue = Hues.Of(ring.Rarity),
            HasCloseButton = true,
            Padding = (ModalPanel.SidePadding, 84, ModalPanel.SidePadding, ModalPanel.BottomPadding),
            Children =
            [
                new Row
                {
                    Gap = 34,
                    Align = Anchor.TopLeft,
                    Children =
                    [
                        portrait,
                        new Column
                        {
                            Grow = 1,
                            Gap = 16,
                            Padding = (0, 8, 6, 0),
                            Children =
                            [
                                new Pill(Text(ring.Rarity.ToString()), RarityService.GetColor(ring.Rarity)) { Anchor = Anchor.Left },
                                new Row { Gap = 16, Children = [new Label(Text(LocalizeConstant.LV_X, ring.Level), NumberStyle), starTxt] },
                                new Row
                                {
                                    Gap = 14,
                                    Children = [MakeStatRow(StatType.attack, attackEffect), MakeStatRow(StatType.health, hpEffect)],
                                },
                                dismantleBtn,
                                equippedObj,
                            ],
                        },
                    ],
                },
                new RingEffectList(LocalizeConstant.WHAT_IT_DOES, ring.GetEffects()),
                new Row { Gap = 28, Margin = (4, 16, 4, 0), Children = [equipBtn, removeBtn, enhanceBtn] },
            ],
        };
    }

    /// <summary>
    /// Sets the stars directly on the forged ring, so a sample reaches a high star without paying
    /// for enhancements.
    /// </summary>
    private static PlayerRing ForgeRing(RarityEnum rarity, int level, int star)
    {
        var ring = Rings.CheatForge(rarity, level);
        ring.Star = star;
        return ring;
    }

    private static Row MakeStatRow(StatType stat, Label value) => new()
    {
        Grow = 1,
        Height = 76,
        Gap = 12,
        Padding = (16, 0),
        Background = "ui/well",
        Children = [new Picture(LoadSpriteService.LoadStatIcon(stat)) { Size = 50 }, value],
    };

    /// <summary>
    /// Returns true only for SUCCESS; any other code is shown in a popup first, so callers need no
    /// error message of their own.
    /// </summary>
    private static bool SucceededOrShowReason(ResultCode result)
    {
        if (result.LogicCode != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(result.LogicCode);
        }

        return result.LogicCode == LogicCode.SUCCESS;
    }

    private void LoadData()
    {
        // Without a ring, the texts and buttons stay as they are.
        if (Ring is not { } ring)
        {
            return;
        }

        var config = Rings.Config;
        // The cost is that of the next star, while the dust returned by dismantling follows from
        // the present one: a ring with 2 stars asks for the cost of star 3 and offers the return
        // of star 2.
        var cost = config.GetRingEnhanceCost(ring.Star + 1);
        var isEquipped = Rings.IsEquipping(ring.Id);
        starTxt.Text = ring.Star > 0 ? $"+{ring.Star}" : "";
        // The stats come from the total level, not from the plain level that Build prints, and are
        // therefore set again after each enhancement.
        attackEffect.Text = GetChangeText(StatType.attack);
        hpEffect.Text = GetChangeText(StatType.health);
        dismantleBtn.SetData($"+{config.GetRingDismantleReturn(ring.Star)}", canInteractable: true);
        // Two pairs that swap: an unequipped ring offers dismantling and equipping, an equipped
        // one shows the check mark and the remove button instead. An equipped ring thus cannot be
        // dismantled from here.
        dismantleBtn.Active = equipBtn.Active = !isEquipped;
        equippedObj.Active = removeBtn.Active = isEquipped;
        enhanceBtn.SetData($"-{cost}", PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.ring_dust, cost));

        string GetChangeText(StatType stat) =>
            Effect.EffectTexts.GetSignedValue(Effect.EffectData.OfStat(stat, config.GetEquippedStat(stat, ring.GetTotalLevel())));
    }

    private void OnClickEnhance()
    {
        // The enhancement itself happens in this condition, and only if the ring still exists. On
        // failure the hold is ended, so that a button kept pressed does not go on trying and bring
        // up the popup again.
        if (Ring is not { } ring || !SucceededOrShowReason(Rings.EnhanceRing(ring.Id)))
        {
            enhanceBtn.StopHolding();
        }
        else
        {
            LoadData();
            // A short pop, up to 107% and back in 0.12 seconds each way.
            portrait!.Animate().ScaleTo(1.07f, PopTime, Ease.Out).ScaleTo(1, PopTime);
            Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.enhance_stat));
        }
    }

    private void OnClickDismantle()
    {
        if (Ring is { } ring)
        {
            // Nothing is dismantled yet: the confirmation modal calls DismantleRing once the
            // player has agreed.
            RingModalConfirmDismental.Ask(ring, () => DismantleRing(ring.Id));
        }
    }

    private void DismantleRing(long ringId)
    {
        // Closes the modal only on success, when there is no ring left to show; after a failure it
        // stays open below the popup.
        if (SucceededOrShowReason(Rings.DismantleRing(ringId)))
        {
            UIService.CloseModal(this);
        }
    }
}
