/*
 * Build arranges the nodes held in the fields, and Initialize fills them for one hero and starts
 * the sequence. The header fades in while the figure appears, and ShowInfo follows after a pause,
 * or at once if the figure cannot play that animation. ShowPrice runs apart from this sequence: it
 * decides whether the hint and the purchase button are shown, and runs again when the premium pack
 * is bought.
 */
using BattlePass.Message;
using IAP;
using Preview;

[assembly: ModalView<ModalPreviewHeroBattlePass>(ModalType.modal_preview_hero_battle_pass)]

namespace Preview;

/// <summary>Presents the hero of the battle pass: his name, then his skill in action, and then a description.</summary>
public sealed class ModalPreviewHeroBattlePass : Modal
{
    /// <summary>
    /// Seconds of real time between the end of the appearance and the description.
    /// </summary>
    private const float PauseBeforeInfo = 1.5f;

    private readonly FigureView skeletonGraphic = new() { HasShadow = true, Height = 640 };
    private readonly Picture rankIcon = new() { Size = 96, Anchor = Anchor.Middle };
    private readonly Row header = new() { Gap = 22, Align = Anchor.Middle };
    private readonly Label heroName = new(TextStyle.Title with { Size = 76 });
    private readonly Column infoColumn = new() { Gap = 40 };
    private readonly Label heroInfo = new(TextStyle.Message with { Outline = 0.13f }) { Align = TextAlign.Center, Wraps = true };
    private readonly Picture skillIcon = new() { Size = 160, Anchor = Anchor.Middle };
    private readonly Label skillName = new(TextStyle.Strong) { Align = TextAlign.Center };
    /// <summary>
    /// Starts transparent but active, unlike infoColumn, so ShowInfo just has to fade it in.
    /// </summary>
    private readonly Column skillColumn = new() { Width = 240, Gap = 10, Anchor = Anchor.At(0.96f, 0.77f), Alpha = 0 };
    private readonly Label obtainHint = new(Text(LocalizeConstant.OBTAIN_HERO_IN_BATTLE_PASS), TextStyle.Message with { Outline = 0.11f })
    {
        Align = TextAlign.Center,
    };

    private readonly BaseButtonUI purchaseBtn = new(ButtonStyle.Green) { Width = 540, Height = 118, Anchor = Anchor.Top };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("appearing", 104) { Seconds = 0.6 },
        new("description", 104) { Seconds = 5 },
    ];

    protected override Transition EnterTransition => Transition.FadeIn;

    public override void Initialize(object[] args)
    {
        // Anything but a single int gives the id 0, which the lookups below then receive.
        var heroId = args is [int id] ? id : 0;
        heroName.Text = TextOf(LocalizeConstant.HERO_NAME_X, heroId);
        heroInfo.Text = TextOf(LocalizeConstant.HERO_INFO_X, heroId);
        skillIcon.Key = LoadSpriteService.LoadHeroUniqueSkillIcon(heroId);
        skillName.Text = PlayerService.HeroService.GetHeroSkillName(heroId);
        ShowPrice();
        // A purchase made while this modal is open hides the button and the hint without reopening
        // it.
        WorldMessenger.Sub<BpPurchasePremiumPack>(ShowPrice).AddTo(this);

        rankIcon.Key = LoadSpriteService.LoadHeroRarityIcon(PlayerService.HeroService.GetHeroRarity(heroId));
        header.Alpha = 0;
        header.Animate().FadeTo(1, 0.5f);
        infoColumn.Active = false;
        skeletonGraphic.Key = LoadSpriteService.LoadHeroBanner(heroId);
        // ShowInfo hangs on the end of "appear". Without a figure or that animation the end would
        // never come, so the description is shown directly.
        if (skeletonGraphic.Figure is { } hero && hero.Has("appear"))
        {
            // The queued skill starts when the appearance ends, so it is already playing during
            // the pause. The idle animation follows it.
            hero.Play("appear").OnEnd(() => After(PauseBeforeInfo, ShowInfo, realTime: true));
            hero.Queue("skill");
            hero.Queue("idle");
        }
        else
        {
            ShowInfo();
        }
    }

    protected override Node Build()
    {
        // The click opens the purchase modal; nothing is bought here.
        purchaseBtn.Clicked = static () => UIService.OpenModalAsync(ModalType.modal_battle_pass_purchase).Forget();
        header.Add(rankIcon);
        header.Add(heroName);
        skillColumn.Add(skillIcon);
        skillColumn.Add(skillName);
        infoColumn.Add(heroInfo);
        infoColumn.Add(obtainHint);
        infoColumn.Add(purchaseBtn);
        return new Box
        {
            Anchor = Anchor.Fill,
            Children =
            [
                new RayBackground(Hues.Season),
                new ScalingBox
                {
                    ContentHeight = Canvas.Height,
                    MaxScale = 1.2f,
                    Children =
                    [
                        new Column
                        {
                            Anchor = Anchor.FillWidth,
                            Height = Canvas.Height,
                            Padding = (110, 300, 110, 0),
                            Gap = 40,
                            Children = [header, new Box { Children = [skeletonGraphic, skillColumn] }, infoColumn],
                        },
                    ],
                },
                new CloseModalButtonUI { Anchor = Anchor.TopRight, Margin = (0, 30, 30, 0) },
            ],
        };
    }

    private void ShowPrice()
    {
        var battlePass = PlayerService.BattlePassService;
        purchaseBtn.Text = IAPHelper.GetPrice(battlePass.GetFirstPremiumPack());
        // The text must be set first, since its length is tested here. An empty price hides both
        // nodes, as does a premium pass that is already unlocked.
        obtainHint.Active = purchaseBtn.Active = !battlePass.IsUnlockPremium() && purchaseBtn.Text.Length > 0;
    }

    private void ShowInfo()
    {
        // The column has to be active before it is animated, because an animation of an inactive
        // node ends at once. Its opacity is set to 0 so that the fade has a start.
        infoColumn.Active = true;
        infoColumn.Alpha = 0;
        infoColumn.Animate().FadeTo(1, 0.5f);
        skillColumn.Animate().FadeTo(1, 0.5f);
    }
}
