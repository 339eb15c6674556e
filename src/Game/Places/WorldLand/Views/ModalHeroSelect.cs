using PubSub.Scope;
using Tutorial;
using Tutorial.Message;
using WorldLand.Message;

[assembly: ModalView<WorldLand.ModalHeroSelect>(ModalType.modal_land_hero_binding)]

namespace WorldLand;

/// <summary>Lets the player choose the hero who goes to live on a land.</summary>
public sealed class ModalHeroSelect : Modal
{
    private readonly LandClassPill classPill = new();
    private readonly NumberLabel currentSoulTxt = new(TextStyle.Title with { Size = 38 });
    private readonly NumberLabel previewSoulTxt = new(TextStyle.Title with { Size = 38, Color = Palette.Good });
    private readonly Row previewRow;
    private readonly MainButton selectBtn =
        new(ButtonStyle.Green, Text(LocalizeConstant.LAND_SEND)) { Width = 536, Anchor = Anchor.Middle };

    private HeroBindingElement[] heroElements = [];
    private int selectedHeroId = WorldLandConstant.HERO_BINDING_NONE;

    public ModalHeroSelect() => previewRow = new Row
    {
        Gap = 14,
        Children = [new Picture("ui/arrow") { Width = 46 }, MakeSoulIcon(), previewSoulTxt],
    };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("first", 1),
        new("many", 2)
        {
            Prepare = static () =>
            {
                Lands.CheatUnlockAllLand(8);
                foreach (var hero in Lands.Config.Heroes.Take(8))
                {
                    PlayerService.HeroService.OnEarnNewHero(hero.HeroId);
                }

                Lands.OnBindingHeroToLand(101, 1);
                Lands.OnBindingHeroToLand(102, 2);
            },
        },
    ];

    private static WorldLandService Lands => PlayerService.WorldLandService;

    private int LandId => Args is [int id] ? id : WorldLandConstant.LAND_ID_UNLOCK_DEFAULT;

    private string LandName => TextOf(LocalizeConstant.LAND_ID_X, LandId);

    public override void DidPushEnter() => WorldMessenger.Pub<TutorialScope, TutorialOpenModalMessage>(
        new TutorialOpenModalMessage(ModalType.modal_land_hero_binding));

    /// <summary>Whether the player has selected a hero whom they own.</summary>
    public bool IsSelectingValidHero() => PlayerService.HeroService.IsHeroOwned(selectedHeroId);

    /// <summary>Points the tutorial hand at the first hero whom the player owns.</summary>
    public void ShowTutorialSelectHero()
    {
        if (Array.Find(heroElements, static hero => hero.IsOwned) is { } firstOwnedHero)
        {
            TutorialHand.PointAt(this, firstOwnedHero, TutorialHandDirection.right_up, afterFrames: 2);
        }
    }

    public void ShowTutorialConfirmHero() => TutorialHand.PointAt(this, selectBtn, TutorialHandDirection.left_down, afterFrames: 2);

    public void HideTutorial() => TutorialHand.Hide(this);

    protected override Node Build()
    {
        heroElements = [.. Lands.Config.Heroes.Select(hero => new HeroBindingElement(hero, OnSelectHeroElement))];
        if (Lands.Config.GetLandData(LandId) is { } land)
        {
            classPill.SetData(land.Class);
        }

        SoulAmount.Set(currentSoulTxt, GetSoulPerRound(Lands.GetPlayerLand(LandId)?.HeroBinding ?? WorldLandConstant.HERO_BINDING_NONE));
        selectBtn.Clicked = OnClickSelect;
        LoadData();
        return new ModalPanel(Text(LocalizeConstant.LAND_WHO))
        {
            Hue = Hues.WorldLand,
            TitleIcon = "icon_expedition/world_land",
            HasCloseButton = true,
            Children =
            [
                new Row
                {
                    Gap = 16,
                    Children = [new Label(Text(LocalizeConstant.LAND_LIKES_X, LandName), TextStyle.Heading) { Grow = 1 }, classPill],
                },
                new Grid { Columns = 4, CellWidth = 200, Gap = 14, RowGap = 20, Align = Anchor.Top, Children = [.. heroElements] },
                new Row
                {
                    Height = 92,
                    Background = "ui/well",
                    Padding = (28, 0, 28, 4),
                    Gap = 14,
                    Children =
                    [
                        new Label(Text(LocalizeConstant.LAND_EVERY_X, WorldLandConstant.IDLE_REWARD_TIME_LOOP), TextStyle.Secondary)
                        {
                            Grow = 1,
                        },
                        MakeSoulIcon(), currentSoulTxt, previewRow,
                    ],
                },
                selectBtn,
            ],
        };
    }

    private static Picture MakeSoulIcon() => new(LoadSpriteService.LoadCurrencyIcon(MoneyType.soul)) { Size = 50 };

    private BigNumber GetSoulPerRound(int heroId) =>
        Lands.GetCurrentIdleSoulAddOfLand(LandId, Lands.GetPlayerLand(LandId)?.Level ?? 0, heroId);

    private void OnSelectHeroElement(int heroId)
    {
        selectedHeroId = heroId;
        LoadData();
        WorldMessenger.Pub(default(LandChangeHeroBinding));
    }

    private void LoadData()
    {
        previewRow.Active = selectedHeroId != WorldLandConstant.HERO_BINDING_NONE;
        SoulAmount.Set(previewSoulTxt, GetSoulPerRound(selectedHeroId));
        selectBtn.SetSprite(IsSelectingValidHero());
        foreach (var hero in heroElements)
        {
            hero.SelectItem(selectedHeroId);
        }
    }

    /// <summary>Sends the selected hero to this land. Asks first if two inhabited lands would swap heroes.</summary>
    private void OnClickSelect()
    {
        if (Lands.GetLandOfHero(selectedHeroId) is { } otherLand && otherLand.LandId != LandId &&
            Lands.GetPlayerLand(LandId) is { IsInhabited: true })
        {
            UIService.OpenModalPopupConfirm(
                () => SendHero(swapsHeroes: true),
                Text(
                    LocalizeConstant.LAND_SWAP_X_Y, TextOf(LocalizeConstant.HERO_NAME_X, selectedHeroId),
                    TextOf(LocalizeConstant.LAND_ID_X, otherLand.LandId))).Forget();
        }
        else
        {
            SendHero(swapsHeroes: false);
        }
    }

    private void SendHero(bool swapsHeroes)
    {
        var code = Lands.OnBindingHeroToLand(selectedHeroId, LandId, swapsHeroes).LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
            return;
        }

        UIService.CloseModal(this, playAnimation: false);
        WorldMessenger.Pub<TutorialScope, TutorialWorldLandBindingHeroDone>(default);
    }
}
