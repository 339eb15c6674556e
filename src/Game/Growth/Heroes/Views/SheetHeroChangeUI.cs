using BattlePass.Message;
using Direction;
using Player;
using Player.Message;
using Sound;
using Tracking;
using Tutorial;
using UnlockFeature;
using UnlockFeature.Message;

[assembly: SheetView<SheetHeroChangeUI>(SheetType.sheet_character)]

namespace UI;

/// <summary>
/// The sheet with all heroes, the details of the selected one, and the buttons to equip or enhance it.
/// </summary>
public sealed partial class SheetHeroChangeUI : Sheet
{
    private const int Columns = 6;
    private const float CardSize = 152;

    private readonly HeroDetailUI heroDetailUI = new() { Grow = 1 };
    private readonly List<HeroChangeHeroItem> heroItems = [];
    private readonly Grid heroItemContent = new() { Columns = Columns, RowGap = 18 };
    private readonly SpentButtonHoldUI enhanceBtn = new(MoneyType.exp_shard, Text(LocalizeConstant.HERO_HELP_LEVEL));
    private readonly BaseButtonUI equipBtn = new(ButtonStyle.Blue, Text(LocalizeConstant.CHOOSE));
    private readonly BaseButtonUI ascensionBtn = new(ButtonStyle.Gold, Text(LocalizeConstant.ASCEND));
    private readonly SpentButtonUI buyBtn = new(MoneyType.gem, Text(LocalizeConstant.INVITE));
    private readonly Picture obtainIcon = new() { Size = 62 };
    private readonly BaseButtonUI obtainHeroBtn = new(ButtonStyle.Green);
    private readonly Label obtainTxt = new(TextStyle.Body with { Size = 32 }) { Align = TextAlign.Center, Wraps = true, MaxLines = 2 };
    private readonly MaxLevelLabel maxLevelObj = new();
    private HeroDetailConfigCsv hero;
    private HeroSource? heroSource;

    public SheetHeroChangeUI()
    {
        hero = Heroes.HeroConfigData.GetAllHeroesDetails()[0];
        enhanceBtn.Clicked = OnClickEnhance;
        equipBtn.Clicked = OnClickEquip;
        ascensionBtn.Clicked = () => UIService.OpenModalAsync(ModalType.modal_ascension, args: hero.Id).Forget();
        buyBtn.Clicked = OnClickBuy;
        obtainHeroBtn.Clicked = OnClickObtain;
        obtainHeroBtn.Add(obtainIcon, 0);
        foreach (var node in ActionNodes)
        {
            node.Grow = 1;
            node.MaxWidth = 690;
        }

        foreach (var button in ActionNodes.OfType<BaseButtonUI>())
        {
            button.Height = 92;
        }
    }

    private static HeroService Heroes => PlayerService.HeroService;

    private Node[] ActionNodes => [equipBtn, enhanceBtn, ascensionBtn, maxLevelObj, buyBtn, obtainHeroBtn, obtainTxt];

    public override void WillEnter(object[] args)
    {
        LoadHeroItems();
        SelectHero(Heroes.GetHeroUsing());
    }

    public override void DidEnter(object[] args) => UpdateTutorialHand();

    protected override Node Build() => new Column
    {
        Children =
        [
            new ScrollView
            {
                Grow = 1,
                Margin = (-14, -10, -14, 0),
                Content = new Column { Padding = (14, 10, 14, 16), Gap = 18, Children = [heroDetailUI, heroItemContent] },
            },
            new SheetActionBar { Children = ActionNodes },
        ],
    };

    protected override void Created()
    {
        WorldMessenger.Sub<EarnHeroMessage>(OnHeroesChange).AddTo(this);
        MessengerExtension.Sub(this, MessageId.hero_enhance_level_success, _ => ReloadHeroData());

        // Whether and where the player can get a missing hero depends on the unlocked features and on the battle pass.
        WorldMessenger.Sub<UnlockNewFeatureMessage>(LoadButtons).AddTo(this);
        WorldMessenger.Sub<BpNewSeason>(LoadButtons).AddTo(this);
        WorldMessenger.Sub<BpSwapHero>(LoadButtons).AddTo(this);
        WorldMessenger.Sub<MoneyType>(type =>
        {
            if (IsEnabled && (type == MoneyType.exp_shard || type == hero.SpentMoneyType))
            {
                LoadButtons();
            }
        }).AddTo(this);
    }

    protected override void Disabled() => TutorialHand.Hide(this);

    // While one of the first quests asks for it, the tutorial hand points at the button that enhances the hero.
    private void UpdateTutorialHand()
    {
        if (PlayerService.QuestService is not { IsHandEnabled: true } quests || !quests.IsMainQuestIn(FeatureType.change_hero) ||
            enhanceBtn is not { Active: true, IsGrey: false })
        {
            TutorialHand.Hide(this);
        }
        else if (!TutorialHand.IsPointing(this))
        {
            TutorialHand.PointAt(this, enhanceBtn, TutorialHandDirection.right_up, afterFrames: 2);
        }
    }

    private void LoadHeroItems()
    {
        var allHeroes = Heroes.HeroConfigData.GetAllHeroesDetails();
        while (heroItems.Count < allHeroes.Count)
        {
            heroItems.Add(heroItemContent.Add(new HeroChangeHeroItem(CardSize)));
        }

        foreach (var (heroConfig, item) in allHeroes.Zip(heroItems))
        {
            item.InitData(heroConfig, Heroes.GetPlayerHero(heroConfig.Id), Heroes.IsHeroEquipped(heroConfig.Id), OnClickHero);
        }
    }

    private void OnClickHero(int heroId)
    {
        SelectHero(heroId);
        FirebaseButtonClickTracker.LogClickHero(heroId);
    }

    private void SelectHero(int heroId)
    {
        if (Heroes.HeroConfigData.TryGetHeroDetailConfigCsv(heroId, out var selected))
        {
            hero = selected;
            heroItems.ForEach(item => item.SelectItem(heroId));
            heroDetailUI.InitData(Heroes.GetPlayerHero(heroId));
            LoadButtons();
        }
    }

    private void ReloadHeroData()
    {
        heroDetailUI.ReloadData(Heroes.GetPlayerHero(hero.Id));
        LoadButtons();
        UpdateTutorialHand();
    }

    private void OnHeroesChange()
    {
        LoadHeroItems();
        ReloadHeroData();
    }

    private void LoadButtons()
    {
        foreach (var node in ActionNodes)
        {
            node.Active = false;
        }

        if (Heroes.IsHeroOwned(hero.Id))
        {
            LoadOwnedHeroButtons();
        }
        else if (hero.CanBuy)
        {
            buyBtn.Active = true;
            buyBtn.SetMoneyIcon(hero.SpentMoneyType);
            buyBtn.SetData(hero.SpentQuantity, PlayerService.MoneyService.IsHaveEnoughMoney(hero.SpentMoneyType, hero.SpentQuantity));
        }
        else
        {
            LoadMissingHeroButtons();
        }
    }

    private void LoadOwnedHeroButtons()
    {
        var isEquipped = Heroes.IsHeroEquipped(hero.Id);
        equipBtn.Active = true;
        equipBtn.SetData(Text(isEquipped ? LocalizeConstant.IN_BATTLE : LocalizeConstant.CHOOSE), !isEquipped);
        var isMaxLevel = Heroes.GetHeroLevel(hero.Id) >= HeroConstant.HERO_LEVEL_MAX;
        var mustAscend = Heroes.IsHeroInAscensionStatus(hero.Id);
        maxLevelObj.Active = isMaxLevel;
        ascensionBtn.Active = mustAscend;
        enhanceBtn.Active = !isMaxLevel && !mustAscend;
        if (enhanceBtn.Active)
        {
            var shards = PlayerService.MoneyService.GetMoney(MoneyType.exp_shard);
            enhanceBtn.SetData(
                $"{shards.RoundDown()}/{HeroConstant.EXP_SHARD_NEED_PER_ENHANCE}",
                PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.exp_shard, HeroConstant.EXP_SHARD_NEED_PER_ENHANCE));
        }
    }

    // Shows the button that leads to the view where the player gets the hero, or a hint while the hero isn't available
    // there. For a hero without a source, the hint says that it is coming soon.
    private void LoadMissingHeroButtons()
    {
        heroSource = HeroSource.Find(hero.UnlockCondition);
        var isSourceAvailable = heroSource?.IsAvailable(hero.Id) == true;
        obtainHeroBtn.Active = isSourceAvailable;
        obtainTxt.Active = !isSourceAvailable;
        if (isSourceAvailable)
        {
            obtainHeroBtn.Text = Text(heroSource!.NameKey);
            obtainIcon.Key = heroSource.Icon;
        }

        obtainTxt.Text = Text(heroSource?.HintKey ?? LocalizeConstant.COMING_SOON);
    }

    private void OnClickEnhance()
    {
        var level = Heroes.GetHeroLevel(hero.Id);
        var code = Heroes.OnEnhanceHero(hero.Id).LogicCode;
        if (code == LogicCode.SUCCESS)
        {
            if (Heroes.GetHeroLevel(hero.Id) > level)
            {
                Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.enhance_stat));
            }

            return;
        }

        // Otherwise the modal below would open again and again while the button is held.
        enhanceBtn.StopHolding();
        if (code == LogicCode.NOT_ENOUGH_RESOURCES)
        {
            UIService.OpenModalAsync(ModalType.modal_not_enough_exp_shard, args: (Action)OnHeroesChange).Forget();
        }
        else
        {
            UIService.ShowLogicCodePopup(code);
        }
    }

    private void OnClickEquip()
    {
        var code = Heroes.OnEquipHero(hero.Id).LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
            return;
        }

        Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.equip));
        LoadButtons();
    }

    private void OnClickBuy()
    {
        var code = Heroes.CanBuyHero(hero.Id).LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
            return;
        }

        var heroId = hero.Id;
        UIService.OpenModalPopupConfirm(
            () => OnClickYesBuy(heroId),
            Text(LocalizeConstant.REQUIRE_UNLOCK_HERO, TextOf(LocalizeConstant.HERO_NAME_X, heroId), hero.SpentQuantity)).Forget();
    }

    private void OnClickYesBuy(int heroId)
    {
        var code = Heroes.BuyHero(heroId).LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
            return;
        }

        heroDetailUI.Cheer();
        Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.congratulation));
    }

    private void OnClickObtain()
    {
        if (heroSource is not null)
        {
            const int heroPackId = 1;
            if (heroSource.Direction == DirectionType.shop_bundle)
            {
                PlayerService.ShopService.SelectHeroInHeroPack(hero.Id);
            }

            Singleton.Of<DirectionService>().GotoFeature(
                heroSource.Direction, heroSource.Direction == DirectionType.shop_bundle ? heroPackId : -1);
        }
    }
}
