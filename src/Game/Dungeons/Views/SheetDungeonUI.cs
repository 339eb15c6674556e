using Gameplay;
using Gameplay.Dungeon;
using Gameplay.Mode;
using Gameplay.Mode.Message;
using Membership;
using SkiaSharp;
using Tutorial;
using UnlockFeature.Message;

[assembly: SheetView<SheetDungeonUI>(SheetType.sheet_dungeon_gem)]
[assembly: SheetView<SheetDungeonUI>(SheetType.sheet_dungeon_gold)]
[assembly: SheetView<SheetDungeonUI>(SheetType.sheet_dungeon_relic)]

namespace UI;

/// <summary>The tab of a dungeon, with the level to select, its rewards, the keys, and the buttons to enter.</summary>
public partial class SheetDungeonUI : Sheet
{
    /// <summary>The height of the area with the rewards in a window of the usual size.</summary>
    protected const float RewardAreaHeight = 330;

    private static readonly TextStyle LevelStyle = TextStyle.Title with { Size = 52 };
    private static readonly TextStyle NoKeyStyle = TextStyle.Strong with { Color = Palette.Warning };
    private static readonly SKColor ShineColor = Palette.Gold.WithAlpha(0x50);

    private readonly Label levelTxt = new(LevelStyle) { Align = TextAlign.Center, Anchor = Anchor.FillWidth };
    // The tick beside the level, shown if the level was won before.
    private readonly Picture knockDownObj = new("icon_menu/check") { Size = 52, Anchor = Anchor.Right, Margin = (0, 0, 40, 0) };
    private readonly ModuleShowItemRewards moduleShowRewards = new() { CellSize = 216 };
    private readonly NumberLabel keyRemainTxt = new(TextStyle.Strong) { Grow = 1, Align = TextAlign.Right };
    private readonly ButtonHold previousBtn = MakeArrowButton("icon_menu/back");
    private readonly ButtonHold nextBtn = MakeArrowButton("icon_menu/next");
    private readonly MainButton sweepBtn = new(ButtonStyle.Blue, Text(LocalizeConstant.SWEEP)) { Grow = 1 };
    private readonly MainButton battleBtn = new(ButtonStyle.Green, Text(LocalizeConstant.FIGHT)) { Grow = 1 };
    private readonly AdsButtonUI enterByAdBtn =
        new(ButtonStyle.Gold, Text(LocalizeConstant.GET_DUNGEON_KEY)) { Grow = 1, Height = 112, MaxWidth = 540 };
    private readonly MainButton noKeyBtn = new(ButtonStyle.Gold, Text(LocalizeConstant.GET_DUNGEON_KEY)) { Grow = 1 };

    // Blocks clicks and Escape while a sweep runs, so that the player can't leave before its rewards are shown.
    private readonly WindowArea loadingObj = new() { Active = false, Touchable = true, Order = 1, BackPressed = static () => { } };
    private readonly Picture loadingIcon = new("icon_menu/auto") { Active = false, Size = 160, Anchor = Anchor.Middle };

    private DungeonPicture picture = null!;

    /// <summary>The dungeon of this tab.</summary>
    public DungeonKind Kind => field ??= DungeonKind.Of(this);

    protected static DungeonService Dungeons => PlayerService.DungeonService;

    private int SelectedLevel => Dungeons.GetSelectedDungeonLevel(Kind.Mode);

    /// <summary>Whether there is an unfinished run, which can be continued without a key.</summary>
    protected virtual bool HasUnfinishedRun => false;

    /// <summary>The position of the enemy in the picture, from the left edge.</summary>
    protected virtual float EnemyX => 716;

    /// <summary>Whether the selected level can be repeated without a fight.</summary>
    protected virtual bool CanSweep => IsCleared;

    /// <summary>Whether the selected level was won before.</summary>
    private bool IsCleared => SelectedLevel < Dungeons.GetCurrentDungeonLevel(Kind.Mode);

    protected override Node Build()
    {
        picture = MakePicture();
        previousBtn.Clicked = () => SelectLevel(SelectedLevel - 1);
        nextBtn.Clicked = () => SelectLevel(SelectedLevel + 1);
        battleBtn.Clicked = OnClickBattle;
        sweepBtn.Clicked = OnClickSweep;
        sweepBtn.Add(new MembersOnlyIcon());
        enterByAdBtn.Clicked = () => Dungeons.WatchAdForKey(Kind.Mode);
        noKeyBtn.Clicked = OpenMissingKeys;
        return new Column
        {
            Gap = 22,
            Children =
            [
                loadingObj,
                new Box
                {
                    Anchor = Anchor.Middle,
                    Children =
                    [
                        picture,
                        new Label(Text($"{Kind.Mode}"), TextStyle.Title) { Anchor = Anchor.TopLeft, Margin = (34, 20, 0, 0) },
                        MakeKeys(),
                        loadingIcon,
                    ],
                },
                new Row
                {
                    Gap = 18,
                    Height = 112,
                    Children =
                    [
                        previousBtn,
                        new Box { Grow = 1, Background = "ui/well", Children = [levelTxt, knockDownObj] },
                        nextBtn,
                    ],
                },
                MakeReward(),
                new SheetActionBar { Children = [sweepBtn, battleBtn, enterByAdBtn, noKeyBtn] },
            ],
        };
    }

    /// <summary>Points the tutorial hand at the button that enters the dungeon.</summary>
    public void ShowTutorialHand() => TutorialHand.PointAt(this, battleBtn, TutorialHandDirection.left_up, afterFrames: 2);

    public void HideTutorialHand() => TutorialHand.Hide(this);

    protected override void Created()
    {
        // Creates the service before this sheet subscribes. Its constructor may publish this message for a new day,
        // and the handler would then request the service while it is still being created.
        _ = Dungeons;
        WorldMessenger.Sub<ReloadSheetDungeonMessage>(ShowData).AddTo(this);
        WorldMessenger.Sub<UnlockNewFeatureMessage>(ShowData).AddTo(this);
    }

    // Also called after a run, when this view is enabled again.
    protected override void Enabled()
    {
        picture.LoadHero();
        ShowData();

        // Points the tutorial hand at the button to enter while the main quest takes place in this dungeon, until the
        // first level is won.
        if (PlayerService.QuestService.IsMainQuestIn(Kind.Feature) && Dungeons.GetCurrentDungeonLevel(Kind.Mode) == 1)
        {
            ShowTutorialHand();
        }
    }

    /// <summary>Makes the picture of the dungeon with its enemy.</summary>
    protected virtual DungeonPicture MakePicture() =>
        new(Kind, $"enemies/enemy_{Dungeons.Config.GetEnemies(Kind.Mode, 1)[0].Enemy.EnemyType}", EnemyX);

    /// <summary>Makes the area with the rewards, between the level and the buttons.</summary>
    protected virtual Node MakeReward() => new ScalingBox
    {
        Grow = 1,
        Background = "ui/well",
        Clips = true,
        ContentHeight = RewardAreaHeight,
        MaxScale = 2,
        Children =
        [
            new Column
            {
                Gap = 12,
                Align = Anchor.FillWidth,
                Children =
                [
                    new Label(Text(LocalizeConstant.REWARDS), TextStyle.Heading with { Color = Palette.Gold }) { Align = TextAlign.Center },
                    new Box
                    {
                        Children =
                        [
                            new Picture("ui/glow") { Tint = new Tint(ShineColor), Size = 480, Floats = true, Anchor = Anchor.Middle },
                            moduleShowRewards,
                        ],
                    },
                ],
            },
        ],
    };

    /// <summary>Returns the text of the selected level.</summary>
    protected virtual string GetLevelText(int level) => Text(LocalizeConstant.LEVEL_X, level);

    /// <summary>Enters the dungeon. Only called if the player has a key, or an unfinished run.</summary>
    protected virtual void Enter() => UIService.LeaveBattle(() =>
    {
        UIService.CloseAllModals();
        Singleton.Of<GameplayModeController>().OpenGameplayMode(Kind.Mode);
    });

    /// <summary>Opens a modal that leads to runs without a fight. Only called for members.</summary>
    protected virtual void Sweep() => UIService.OpenModalSweepConfirm(
        quantity => OnSweep(quantity).Forget(),
        new ResourceItem(ResourceType.money, (int)Kind.Key, PlayerService.MoneyService.GetMoney(Kind.Key)),
        Dungeons.GetSweepAds(Kind.Mode), Text(LocalizeConstant.SWEEP), Text(LocalizeConstant.SWEEP_DUNGEON_DESCRIPTION),
        Text(LocalizeConstant.SWEEP)).Forget();

    private static ButtonHold MakeArrowButton(string icon) =>
        new(ButtonStyle.Blue) { Width = 138, Children = [new Picture(icon) { Size = 66 }] };

    private Box MakeKeys() => new()
    {
        Width = 216,
        Height = 64,
        Background = "ui/pill",
        Padding = (76, 0, 24, 0),
        Anchor = Anchor.TopRight,
        Margin = (0, 20, 20, 0),
        Align = Anchor.Right,
        Children =
        [
            keyRemainTxt,
            new Picture(LoadSpriteService.LoadCurrencyIcon(Kind.Key))
            {
                Size = 84,
                Floats = true,
                Anchor = Anchor.Left,
                Offset = new Vector2(-14, 0),
            },
        ],
    };

    private void SelectLevel(int level)
    {
        Dungeons.SetSelectedDungeonLevel(Kind.Mode, level);
        ShowData();
    }

    private void ShowData()
    {
        var level = SelectedLevel;
        levelTxt.Text = GetLevelText(level);
        moduleShowRewards.InitData(Dungeons.GetDungeonClearReward(Kind.Mode, level), isShowPreview: true);
        knockDownObj.Active = IsCleared && !HasUnfinishedRun;
        previousBtn.SetInteractable(level > 1 && !HasUnfinishedRun);
        nextBtn.SetInteractable(IsCleared && !HasUnfinishedRun);

        var keys = Dungeons.GetKeys(Kind.Mode);
        var ads = Dungeons.GetAds(Kind.Mode);
        keyRemainTxt.Set(keys, Kind.KeysPerDay);
        keyRemainTxt.Style = keys > 0 ? TextStyle.Strong : NoKeyStyle;
        var canEnter = keys > 0 || HasUnfinishedRun;
        battleBtn.Active = canEnter;
        battleBtn.Text = Text(HasUnfinishedRun ? LocalizeConstant.GO_ON : LocalizeConstant.FIGHT);
        sweepBtn.Active = !HasUnfinishedRun && PlayerService.MembershipService.IsAvailable;
        sweepBtn.SetSprite(CanSweep);
        enterByAdBtn.Active = !canEnter && ads.CanWatch;
        enterByAdBtn.SetData(ads.DailyLimit - ads.AdsLeft, ads.DailyLimit, canWatchAd: true);
        noKeyBtn.Active = !canEnter && !ads.CanWatch;
    }

    private void OpenMissingKeys() => UIService.OpenModalAsync(ModalType.modal_not_enough_dungeon_key, args: (int)Kind.Key).Forget();

    private void OnClickBattle()
    {
        if (!Dungeons.CanEnterDungeon(Kind.Mode) && !HasUnfinishedRun)
        {
            UIService.ShowLogicCodePopup(LogicCode.NOT_ENOUGH_RESOURCES);
            return;
        }

        // While the dungeon opens, a second click would begin another run.
        if (ManagerModeBase.Instance is { GameplayMode: GameplayMode.campaign })
        {
            TutorialHand.Hide(this);
            Enter();
        }
    }

    private void OnClickSweep()
    {
        if (!PlayerService.MembershipService.IsInActiveTime())
        {
            UIService.OpenModalAsync(ModalType.modal_membership).Forget();
        }
        else if (!CanSweep)
        {
            UIService.ShowLogicCodePopup(LogicCode.MEMBERSHIP_SWEEP_DUNGEON_IS_NOT_CLEARED_YET);
        }
        else if (!Dungeons.CanEnterDungeon(Kind.Mode) && Dungeons.GetSweepAds(Kind.Mode) == 0)
        {
            OpenMissingKeys();
        }
        else
        {
            Sweep();
        }
    }

    private async Task OnSweep(int quantity)
    {
        loadingObj.Active = loadingIcon.Active = true;
        try
        {
            var rewards = await Dungeons.OnDungeonSweep(Kind.Mode, quantity);
            UIService.ShowRewards(rewards, checkCondition: true, useActivity: false);
        }
        finally
        {
            loadingObj.Active = loadingIcon.Active = false;
            ShowData();
        }
    }
}
