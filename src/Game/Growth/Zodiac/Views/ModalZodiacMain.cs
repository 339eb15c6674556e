using Character;
using Direction;
using Effect;
using Notification;
using PubSub.Scope;
using Shop;
using Sound;
using Tracking;
using Tutorial;
using Tutorial.Message;
using Zodiac.Message;

[assembly: ModalView<Zodiac.ModalZodiacMain>(ModalType.modal_zodiac_main)]

namespace Zodiac;

/// <summary>The main modal of the zodiac, in which the player scrolls through the signs and spends tickets.</summary>
public sealed partial class ModalZodiacMain : Modal
{
    private const float MinSignScale = 0.72f;
    private const float MinSignAlpha = 0.45f;
    private const MoneyType Ticket = MoneyType.zodiac_ticket;

    private readonly ZodiacService service = PlayerService.ZodiacService;
    private readonly ZodiacLevelUI levelBar = new();
    private readonly EffectRow attackRow = new(EffectRowStyle.Dark) { Grow = 1 };
    private readonly EffectRow healthRow = new(EffectRowStyle.Dark) { Grow = 1 };
    private readonly ZodiacElement[] zodiacElements = [.. Enum.GetValues<ZodiacType>().Select(static sign => new ZodiacElement(sign))];
    private readonly PageDots dots = new(Enum.GetValues<ZodiacType>().Length);
    private readonly Label nameTxt = new(TextStyle.Title) { Align = TextAlign.Center };
    private readonly BaseButtonUI zodiacBtn;
    private readonly ScrollView scrollRect;
    private readonly BaseButtonUI shopBtn = new(ButtonStyle.Violet)
    {
        Size = 84,
        Padding = (12, 8, 12, 16),
        Children = [new Picture("icon_menu/shop")],
    };
    private readonly SpentButtonUI zodiacRollX1Btn = new(Ticket, style: ButtonStyle.Blue) { Grow = 1, Height = 112, MaxWidth = 560 };
    private readonly SpentButtonUI zodiacRollX20Btn = new(Ticket) { Grow = 1.5f, Height = 112, MaxWidth = 560 };
    private readonly AdsButtonUI zodiacRollAdBtn = new(ButtonStyle.Gold) { Grow = 1, Height = 112, MaxWidth = 560 };
    private readonly FigureView rollFigure = new("zodiac/zodiac_roll") { Anchor = Anchor.FillWidth, Height = Canvas.Height };
    private readonly Box rollScene;
    private IReadOnlyList<ResourceItem>? rewards;

    public ModalZodiacMain()
    {
        zodiacBtn = new BaseButtonUI
        {
            Width = 540,
            Height = 98,
            Anchor = Anchor.Top,
            CornerRadius = 49,
            Fill = Palette.Ink,
            Clicked = () => OpenSign(zodiacElements[scrollRect!.CurrentIndex]),
            Children =
            [
                new Node { Floats = true, Anchor = Anchor.Fill, Margin = 6, CornerRadius = 43, Fill = Palette.Row },
                nameTxt,
            ],
        };
        foreach (var element in zodiacElements)
        {
            element.Clicked = () => OnClickZodiac(element);
        }

        scrollRect = new ScrollView
        {
            IsHorizontal = true,
            IsVertical = false,
            Snaps = true,
            Clips = false,
            Height = ZodiacElement.SignSize,
            Content = new Row { Gap = -64, Children = zodiacElements },
            Scrolled = UpdateSignScales,
            Snapped = ShowName,
        };
        rollScene = new Box
        {
            Floats = true,
            Anchor = Anchor.Fill,
            Order = 10,
            Active = false,
            Children = [MakeNightSky(), rollFigure],
        };
        zodiacRollX1Btn.Clicked = OnClickRollX1;
        zodiacRollX20Btn.Clicked = () => Roll(ZodiacConstant.ZODIAC_ROLL_MAX_NUMBER);
        zodiacRollAdBtn.Clicked = service.OnWatchAdGetTicket;
        zodiacRollAdBtn.Add(new Picture(LoadSpriteService.LoadCurrencyIcon(Ticket)) { Size = 64 });
        shopBtn.Clicked = () => GotoShop().Forget();
    }

    /// <summary>Whether the animation of a falling star is playing.</summary>
    public bool IsRolling => rollScene.Active;

    public override void Initialize(object[] args)
    {
        WorldMessenger.Sub<ZodiacExpChange>(LoadLevel).AddTo(this);
        WorldMessenger.Sub<ZodiacLevelChange>(LoadLevel).AddTo(this);
        WorldMessenger.Sub<ZodiacStarLevelChange>(LoadSigns).AddTo(this);
        WorldMessenger.Sub<ZodiacEquipChange>(LoadSigns).AddTo(this);
        WorldMessenger.Sub<NotificationsUpdated>(LoadNoti).AddTo(this);
        WorldMessenger.Sub<NewDayMessage>(LoadButtons).AddTo(this);
        WorldMessenger.Sub<MoneyType>(changed =>
        {
            if (changed == Ticket)
            {
                LoadButtons();
            }
        }).AddTo(this);
        LoadLevel();
        LoadSigns();
        LoadNoti();
        LoadButtons();
        ShowName(0);
    }

    public override void DidPushEnter() =>
        WorldMessenger.Pub<TutorialScope, TutorialOpenModalMessage>(new TutorialOpenModalMessage(ModalType.modal_zodiac_main));

    // If the player closes the modal during the animation, the rewards are shown at once.
    public override void WillPopExit() => FinishRoll().Forget();

    public void ShowTutorialRoll() => TutorialHand.PointAt(this, zodiacRollX1Btn, TutorialHandDirection.right_down, afterFrames: 1);

    /// <summary>Scrolls to the sign of a star, and lets the tutorial hand point at it.</summary>
    public void ShowTutorialZodiacType(int starId)
    {
        if (service.Config.GetStar(starId) is { } star)
        {
            scrollRect.SnapTo((int)star.ZodiacType, 0.5f);
            TutorialHand.PointAt(this, zodiacElements[(int)star.ZodiacType], TutorialHandDirection.right_up, afterFrames: 1);
        }
    }

    public void HideTutorialHand() => TutorialHand.Hide(this);

    protected override Node Build() => new Box
    {
        Anchor = Anchor.Fill,
        Children =
        [
            MakeNightSky(),
            new Column
            {
                Anchor = Anchor.FillTop,
                Padding = (24, 24, 24, 0),
                Gap = 20,
                Children =
                [
                    new Row
                    {
                        Gap = 24,
                        Height = 88,
                        Children =
                        [
                            new BaseButtonUI(ButtonStyle.Blue)
                            {
                                Size = 84,
                                Padding = (12, 8, 12, 16),
                                Clicked = static () => UIService.OpenModalAsync(ModalType.modal_zodiac_instruction),
                                Children = [new Picture("icon_menu/info")],
                            },
                            shopBtn,
                            new Spacer(),
                            new CurrencyMoneyIconUI(Ticket, showsInteger: true),
                            new CloseModalButtonUI(),
                        ],
                    },
                    new Box
                    {
                        Height = 94,
                        Children = [new Ribbon(Text("feature_name_zodiac")) { Hue = Hues.Zodiac, Offset = Vector2.Zero }],
                    },
                    new Column
                    {
                        Padding = (36, 12, 36, 0),
                        Gap = 20,
                        Children = [levelBar, new Row { Gap = 18, Children = [attackRow, healthRow] }],
                    },
                ],
            },
            new Column
            {
                Anchor = Anchor.FillWidth,
                Margin = (0, 560, 0, 484),
                Gap = 24,
                Children = [scrollRect, zodiacBtn, dots],
            },
            new Row
            {
                Anchor = Anchor.FillBottom,
                Margin = (60, 0, 60, 84),
                Gap = 28,
                Align = Anchor.Middle,
                Children = [zodiacRollX1Btn, zodiacRollAdBtn, zodiacRollX20Btn],
            },
            rollScene,
        ],
    };

    private static WindowArea MakeNightSky() => new()
    {
        Touchable = true,
        Order = -1,
        Children = [new Panorama("zodiac/night") { Anchor = Anchor.Fill }],
    };

    private static PlayerShop? FindPack() =>
        PlayerService.ShopService.GetOffers(PackType.zodiac, ShopResetType.none).FirstOrDefault(static pack => pack.IsCanPurchaseByLimit);

    private static void OpenSign(ZodiacElement element) =>
        UIService.OpenModalAsync(ModalType.modal_zodiac_type, playAnimation: false, args: element.ZodiacType).Forget();

    private static async Task GotoShop()
    {
        if (FindPack() is { } pack)
        {
            await UIService.CloseAllModalsAsync();
            FirebaseProductShowTracker.LogProductShow(pack.PackData!.GameProductId, ProductShowPositionType.redirect_zodiac, 0);
            Singleton.Of<DirectionService>().GotoFeature(DirectionType.shop_special, pack.PackId);
        }
    }

    private void OnClickZodiac(ZodiacElement element)
    {
        if (scrollRect.CurrentIndex == (int)element.ZodiacType)
        {
            OpenSign(element);
        }
        else
        {
            scrollRect.SnapTo((int)element.ZodiacType);
        }
    }

    // Signs beside the middle are smaller and paler.
    private void UpdateSignScales()
    {
        var viewCenter = scrollRect.ScrollPosition.X + (scrollRect.Extent.X / 2);
        foreach (var element in zodiacElements)
        {
            var distance = Math.Min(Math.Abs(element.Frame.MidX - viewCenter) / ZodiacElement.SignSize, 1);
            element.Scale = new Vector2(1 - ((1 - MinSignScale) * distance));
            element.Alpha = 1 - ((1 - MinSignAlpha) * distance);
        }
    }

    private void ShowName(int sign)
    {
        dots.CurrentPage = sign;
        nameTxt.Text = Text($"{(ZodiacType)sign}");
        zodiacBtn.SetNoti(service.CanNotificationInZodiac((ZodiacType)sign));
    }

    private void LoadLevel()
    {
        levelBar.LoadData();
        var currentLevel = service.Config.GetLevel(service.GetZodiacLevel());
        attackRow.SetData(EffectData.OfStat(StatType.attack, currentLevel?.AttackBuff ?? 0));
        healthRow.SetData(EffectData.OfStat(StatType.health, currentLevel?.HpBuff ?? 0));
    }

    private void LoadSigns()
    {
        foreach (var element in zodiacElements)
        {
            element.LoadData();
        }
    }

    private void LoadNoti()
    {
        foreach (var sign in Enum.GetValues<ZodiacType>())
        {
            dots.SetNoti((int)sign, service.CanNotificationInZodiac(sign));
        }

        zodiacBtn.SetNoti(service.CanNotificationInZodiac((ZodiacType)Math.Max(scrollRect.CurrentIndex, 0)));
    }

    private void LoadButtons()
    {
        var hasTicket = PlayerService.MoneyService.IsHaveEnoughMoney(Ticket, ZodiacConstant.ZODIAC_ROLL_MIN_NUMBER);
        zodiacRollX1Btn.SetData($"x{ZodiacConstant.ZODIAC_ROLL_MIN_NUMBER}", hasTicket, changeColor: false);
        zodiacRollX20Btn.SetData($"x{ZodiacConstant.ZODIAC_ROLL_MAX_NUMBER}", true);
        zodiacRollX20Btn.Active = PlayerService.MoneyService.IsHaveEnoughMoney(Ticket, ZodiacConstant.ZODIAC_ROLL_MAX_NUMBER);
        zodiacRollAdBtn.Active = service.CanWatchAdGetTicket();
        zodiacRollAdBtn.SetData(service.Ads.DailyLimit - service.Ads.AdsLeft, service.Ads.DailyLimit, canWatchAd: true);
        zodiacRollX1Btn.Active = !zodiacRollAdBtn.Active;
        zodiacRollX1Btn.SetNoti(hasTicket && !zodiacRollX20Btn.Active);
        zodiacRollX20Btn.SetNoti(true);
        shopBtn.Active = FindPack() is not null;
    }

    private void OnClickRollX1()
    {
        if (PlayerService.MoneyService.IsHaveEnoughMoney(Ticket, ZodiacConstant.ZODIAC_ROLL_MIN_NUMBER))
        {
            Roll(ZodiacConstant.ZODIAC_ROLL_MIN_NUMBER);
        }
        else
        {
            UIService.OpenModalAsync(ModalType.modal_not_enough_zodiac_ticket).Forget();
        }
    }

    private void Roll(int number)
    {
        if (rewards is not null)
        {
            return;
        }

        var result = service.OnRollZodiac(number);
        if (result.LogicCode != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(result.LogicCode);
            return;
        }

        rewards = result.Rewards;
        rollScene.Active = true;
        rollFigure.Figure!.Play("roll").OnEnd(() => FinishRoll().Forget());
        Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.gacha));
    }

    private async Task FinishRoll()
    {
        if (rewards is null)
        {
            return;
        }

        var rollRewards = rewards;
        rewards = null;
        if (!PlayerService.TutorialService.IsTutorialDone(TutorialFeatureType.zodiac_tutorial))
        {
            WorldMessenger.Pub<TutorialScope, TutorialZodiacRoll>(default);
        }

        await UIService.OpenModalAsync(ModalType.modal_zodiac_show_rewards, args: [rollRewards]);
        rollScene.Active = false;
    }
}
