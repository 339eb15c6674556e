/*
 * Connects the mini game service with the board, the tool cards and the labels around them. A
 * click or drop on the board reaches HandleOnClickWeb, which lets the service open webs and then
 * updates the view from the returned code. When a floor is cleared, the service is already on the
 * next floor while the board still shows the old one; isFloorCleared bridges that time until the
 * modal for the cleared floor opens. OnNextStage then brings the whole view to the current floor.
 * Automatic opening runs as a coroutine of the service under a cover that catches touches.
 */
using Membership;
using MiniGame;
using MiniGame.Message;
using Preview;
using PubSub.Scope;
using Sound;
using Tutorial;
using Tutorial.Message;
using UI.Message;
using UnlockFeature;

[assembly: ModalView<ModalMiniGame>(ModalType.modal_mini_game)]

namespace MiniGame;

/// <summary>The modal of the mini game, with the board of the current floor and the tools that open its webs.</summary>
public sealed partial class ModalMiniGame : Modal
{
    // The seconds between the last reward of a floor and the modal with all of its rewards.
    private const float ClearFloorDelay = 0.7f;

    private readonly MiniGameScenery scenery = new() { Touchable = true };
    private readonly Picture title = new() { Anchor = Anchor.Fill, Fit = PictureFit.Contain };
    private readonly Picture banner = new() { Anchor = Anchor.Fill };
    private readonly Label floorTxt = new(TextStyle.Title) { Align = TextAlign.Center, Anchor = Anchor.Middle, MaxWidth = 330 };
    private readonly Label roomNameTxt = new(TextStyle.Heading);
    private readonly NumberLabel rewardClaimedTxt = new(TextStyle.Title with { Size = 36 });
    private readonly TimeRegenTorchUI timeRegenTorch = new();
    private readonly Label hintTxt = new(TextStyle.Message with { Color = Palette.Secondary })
    {
        Align = TextAlign.Center,
        Wraps = true,
        MaxLines = 2,
    };
    private readonly GameplayMinigameUI board;
    private readonly ToolCard[] toolCards;
    private readonly BaseButtonUI autoBtn = new(ButtonStyle.Violet) { Grow = 0.96f, Height = 240 };
    private readonly Box autoCover;
    /// <summary>
    /// True from the opening that clears a floor until the modal about it is requested. Meanwhile
    /// clicks on webs are ignored, because they would act on a floor that the board does not show
    /// yet.
    /// </summary>
    private bool isFloorCleared;
    /// <summary>
    /// Read by the running coroutine through a delegate, so setting it asks for a stop and does not
    /// end the run by itself.
    /// </summary>
    private bool isAutoStopped;

    public ModalMiniGame()
    {
        board = new GameplayMinigameUI(HandleOnClickWeb) { Anchor = Anchor.Middle };
        // The torch card must stay first: LoadTools gives the card at index 0 the maximum count,
        // and ShowTutorialHand points at it.
        toolCards =
        [
            new ToolCard(MoneyType.mini_game_torch, "tower/torch_big", timeRegenTorch),
            MakeToolCard(MoneyType.mini_game_magic_wand, "tower/magic_wand_big", LocalizeConstant.TOWER_TOOL_WAND),
            MakeToolCard(MoneyType.mini_game_light_sphere, "tower/light_sphere_big", LocalizeConstant.TOWER_TOOL_SPHERE),
        ];
        foreach (var card in toolCards)
        {
            card.Clicked = () => SelectTool(card.Tool);
        }

        autoBtn.Clicked = OnClickedAutoBtn;
        autoBtn.Add(new Column
        {
            Gap = 14,
            Align = Anchor.Middle,
            Children = [new Picture("icon_menu/auto") { Size = 104 }, new Label(Text(LocalizeConstant.AUTO), TextStyle.Button)],
        });
        autoBtn.Add(new MembersOnlyIcon());
        autoCover = MakeAutoCover();
    }

    protected override Transition EnterTransition => Transition.FadeIn;

    protected override Transition ExitTransition => Transition.FadeOut;

    private static MiniGameService Service => PlayerService.MiniGameService;

    private static MoneyService Money => PlayerService.MoneyService;

    /// <summary>
    /// Subscribes for as long as this modal lives, then brings the torch count up to date before
    /// anything is displayed. The board comes last and is filled without its turning animation,
    /// since there is no earlier floor to turn away from.
    /// </summary>
    public override void Initialize(object[] args)
    {
        WorldMessenger.Sub<MiniGameNextStage>(OnNextStage).AddTo(this);
        WorldMessenger.Sub<ClosePopUpReward>(HandleOnClosePopUpShowReward).AddTo(this);
        WorldMessenger.Sub<MoneyType>(type =>
        {
            // Other currencies do not appear on the tool cards, so their changes are ignored.
            if (type is MoneyType.mini_game_torch or MoneyType.mini_game_magic_wand or MoneyType.mini_game_light_sphere)
            {
                LoadTools();
            }
        }).AddTo(this);
        MessengerExtension.Sub(this, MessageId.effect_passive_changed, _ => LoadTools());
        Service.CheckRegenKey();
        SelectTool(MoneyType.mini_game_torch);
        InitData();
        board.ShowData();
    }

    public override void DidPushEnter() =>
        WorldMessenger.Pub<TutorialScope, TutorialOpenModalMessage>(new TutorialOpenModalMessage(ModalType.modal_mini_game));

    /// <summary>Points the tutorial hand at the torches.</summary>
    public void ShowTutorialHand() => TutorialHand.PointAt(this, toolCards[0], TutorialHandDirection.right_down, afterFrames: 3);

    public void HideTutorialHand() => TutorialHand.Hide(this);

    protected override Node Build() => new Box
    {
        Anchor = Anchor.FillWidth,
        Height = Canvas.Height,
        Children =
        [
            scenery,
            new Column
            {
                Anchor = Anchor.FillWidth,
                Padding = (40, 0),
                Gap = 14,
                Children =
                [
                    new Box
                    {
                        Height = 122,
                        Children =
                        [
                            title,
                            floorTxt,
                            new OpenModalButtonUI(ModalType.modal_mini_game_instruction, ButtonStyle.Blue)
                            {
                                Size = 84,
                                Padding = (14, 10, 14, 18),
                                Anchor = Anchor.Left,
                                Children = [new Picture("icon_menu/info")],
                            },
                            new CloseModalButtonUI { Size = 84, Anchor = Anchor.Right },
                        ],
                    },
                    new Box
                    {
                        Height = 340,
                        Children =
                        [
                            banner,
                            MakePill(Anchor.TopLeft, roomNameTxt),
                            MakePill(Anchor.TopRight, new Picture("icon_tower_chest/wooden") { Size = 62 }, rewardClaimedTxt),
                        ],
                    },
                    board,
                    new Row { Gap = 16, Children = [.. toolCards, autoBtn] },
                    hintTxt,
                ],
            },
            autoCover,
        ],
    };

    private static Row MakePill(Anchor anchor, params Node[] content) => new()
    {
        Anchor = anchor,
        Margin = 18,
        Height = 70,
        MinWidth = 240,
        Padding = (26, 0),
        Gap = 16,
        Align = Anchor.Middle,
        Background = "ui/pill",
        Children = content,
    };

    private static ToolCard MakeToolCard(MoneyType money, string art, string caption) => new(
        money, art, new Label(Text(caption)) { Align = TextAlign.Center });

    /// <summary>
    /// Stays inactive until PlayAutoTower shows it. A back press while it is visible asks the run
    /// to stop, just as the red button does.
    /// </summary>
    private Box MakeAutoCover() => new()
    {
        Anchor = Anchor.Fill,
        Touchable = true,
        Active = false,
        Order = 3,
        BackPressed = StopAuto,
        Children =
        [
            new WindowArea { Fill = Palette.Backdrop.WithAlpha(0xB8) },
            new Column
            {
                Anchor = Anchor.Middle,
                Align = Anchor.Middle,
                Gap = 50,
                Children =
                [
                    new MiniGameAutoCover(),
                    new Label(Text(LocalizeConstant.TOWER_AUTO_RUNNING), TextStyle.Title) { Align = TextAlign.Center },
                    new MainButton(ButtonStyle.Red, Text(LocalizeConstant.STOP)) { Width = 400, Clicked = StopAuto },
                ],
            },
        ],
    };

    /// <summary>
    /// Refreshes everything around the board but not the board itself, because callers choose
    /// between ShowData at once and ReloadData with the turn.
    /// </summary>
    private void InitData()
    {
        var room = Service.GetCurrentRoomType();
        PaletteSwap = Hues.GetPaletteSwap(MiniGameHelper.GetHue(room));
        scenery.Show(room);
        title.Key = LoadSpriteService.LoadTowerImage("title", room);
        banner.Key = LoadSpriteService.LoadTowerImage("banner", room);
        LoadFloor();
        LoadClaimedRewards();
        LoadTools();
    }

    /// <summary>
    /// Kept apart from InitData because automatic opening also uses it as its progress callback.
    /// During such a run the floor number and room name can change while the colours and the board
    /// wait for OnNextStage.
    /// </summary>
    private void LoadFloor()
    {
        var room = Service.GetCurrentRoomType();
        floorTxt.Text = Text(LocalizeConstant.FLOOR_X, Service.GetFloor());
        roomNameTxt.Text = TextOf(LocalizeConstant.MINI_GAME_ROOM, room);
        roomNameTxt.Color = MiniGameHelper.GetTitleColor(room);
    }

    private void LoadClaimedRewards() => rewardClaimedTxt.Set(Service.GetRewardClaimedCount(), Service.GetMaxReward());

    private void LoadTools()
    {
        // The callback lets the service work out regenerated torches first and then runs LoadTools
        // again, which also hands the timer its next remaining time.
        timeRegenTorch.SetData(Service.IsRegenKey(), Service.GetRemainTimeToRegenKey(), () =>
        {
            Service.CheckRegenKey();
            LoadTools();
        });
        foreach (var card in toolCards)
        {
            var count = Money.GetMoney(card.Tool).GetValueInInteger();
            // Torches are shown against their maximum: 7 torches with a maximum of 20 read 7/20,
            // the maximum in green. The other tools pass null and show just their count.
            card.SetData(count, card == toolCards[0] ? $"{count}/<color=green>{Service.GetMaxKey()}</color>" : null);
        }

        // When the selected tool is used up, torches are selected again.
        if (!Money.IsHaveEnoughMoney(board.Tool, 1))
        {
            SelectTool(MoneyType.mini_game_torch);
        }

        autoBtn.Active = PlayerService.MembershipService.IsAvailable;
        PointAtNextWeb();
    }

    // Points the tutorial hand at the next closed web, if the player has torches and one of the first main quests leads
    // here.
    private void PointAtNextWeb()
    {
        // The pattern also fails when there is no quest service, and the hand is then hidden.
        if (PlayerService.QuestService is { IsHandEnabled: true } quests && quests.IsMainQuestIn(FeatureType.mini_game) &&
            Money.IsHaveEnoughMoney(MoneyType.mini_game_torch, 1))
        {
            TutorialHand.PointAt(board, board.NextClosedCell, TutorialHandDirection.right_down, afterFrames: 3);
        }
        else
        {
            TutorialHand.Hide(board);
        }
    }

    /// <summary>
    /// Keeps the board's tool, the hint and the marked card in step; change the tool through here
    /// and not by setting board.Tool alone. The count is not checked, so a tool with none left can
    /// be selected and is refused when it is used.
    /// </summary>
    private void SelectTool(MoneyType tool)
    {
        board.Tool = tool;
        hintTxt.Text = Text(tool == MoneyType.mini_game_torch ? LocalizeConstant.TOWER_HINT : LocalizeConstant.TOWER_HINT_TOOL);
        foreach (var card in toolCards)
        {
            card.IsChosen = card.Tool == tool;
        }
    }

    private void HandleOnClickWeb(MoneyType tool, Array2DIndex index)
    {
        if (isFloorCleared)
        {
            return;
        }

        // Must be read before the tool is used. If this use clears the floor, the service moves on
        // and would return the maximum of the next floor.
        var rewardCount = Service.GetMaxReward();
        IReadOnlyList<Array2DIndex> openIndexes;
        IReadOnlyList<ResourceItem> rewards;
        // A tool that is neither wand nor sphere is treated as a torch. The out lists are filled
        // whatever the code is, but are used just on success.
        var code = (tool switch
        {
            MoneyType.mini_game_magic_wand => Service.OnUseMagicWand(index, out openIndexes, out rewards),
            MoneyType.mini_game_light_sphere => Service.OnUseLightSphere(index, out openIndexes, out rewards),
            _ => Service.OnClickWeb(index, out openIndexes, out rewards),
        }).LogicCode;
        // Codes without a case leave the view as it is.
        switch (code)
        {
            case LogicCode.SUCCESS or LogicCode.MINI_GAME_UNLOCK_NEW_ROOM:
                // Has to be set before OnOpenSuccess, which reads it to choose the reward numbers
                // and to decide whether the floor ends.
                isFloorCleared = code == LogicCode.MINI_GAME_UNLOCK_NEW_ROOM;
                OnOpenSuccess(openIndexes, rewards, rewardCount);
                break;
            case LogicCode.MINI_GAME_NOT_ENOUGH_TORCH:
                // LoadTools goes along as an argument so that the other modal can have the tool
                // counts refreshed.
                UIService.OpenModalAsync(ModalType.modal_not_enough_torch, args: (Action)LoadTools).Forget();
                break;
            case LogicCode.MINI_GAME_NOT_ENOUGH_MAGIC_WAND or LogicCode.MINI_GAME_NOT_ENOUGH_LIGHT_SPHERE:
                UIService.ShowLogicCodePopup(code);
                break;
            // Touching an open web previews the reward found there; an open web without a reward
            // matches no case and does nothing.
            case LogicCode.MINI_GAME_WEB_ALREADY_OPENED when Service.GetMiniGameWebs()[index] is { HasReward: true, Reward: var reward }:
                PreviewService.ShowPreview(reward.ResourceType, reward.ResourceId);
                break;
        }
    }

    private void OnOpenSuccess(IReadOnlyList<Array2DIndex> openIndexes, IReadOnlyList<ResourceItem> rewards, int rewardCount)
    {
        board.OpenIndexes(openIndexes);
        PointAtNextWeb();
        if (isFloorCleared)
        {
            // The service is on the next floor already, so its numbers are not those of the floor on the board.
            rewardClaimedTxt.Set(rewardCount, rewardCount);
        }
        else
        {
            LoadClaimedRewards();
        }

        // With rewards, the flow goes on when ClosePopUpReward arrives. Without them no popup is
        // shown, so the handler is called directly; otherwise a floor whose last web was empty
        // would never finish.
        if (rewards.Count > 0)
        {
            Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.reward));
            UIService.ShowMiniGameRewards(rewards);
        }
        else
        {
            Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.button_click));
            HandleOnClosePopUpShowReward();
        }
    }

    /// <summary>
    /// Runs after every reward popup and after openings without rewards, and does nothing unless
    /// the floor was cleared.
    /// </summary>
    private void HandleOnClosePopUpShowReward()
    {
        if (isFloorCleared)
        {
            After(ClearFloorDelay, () =>
            {
                // Checked again because several popups may close within the delay and each
                // schedules this callback. The first one resets the flag, so the modal opens once.
                if (isFloorCleared)
                {
                    isFloorCleared = false;
                    UIController.ActivitiesNotification.Find<ActivityMiniGameShortReward>()?.Clear();
                    UIService.OpenModalAsync(ModalType.modal_mini_game_clear_floor).Forget();
                }
            });
        }
    }

    /// <summary>
    /// Reached through the MiniGameNextStage message and when the result of an automatic run is
    /// closed. The surroundings change at once, while the board swaps its cells halfway through its
    /// turn.
    /// </summary>
    private void OnNextStage()
    {
        InitData();
        board.ReloadData();
    }

    /// <summary>
    /// The conditions are tested in order and the first that fails decides the answer: active
    /// membership, a membership that covers this floor, then at least one torch. If they hold, the
    /// player confirms the number of torches, and the confirmation calls PlayAutoTower.
    /// </summary>
    private void OnClickedAutoBtn()
    {
        var membership = PlayerService.MembershipService;
        if (!membership.IsInActiveTime())
        {
            UIService.OpenModalAsync(ModalType.modal_membership).Forget();
        }
        else if (!membership.IsUnlockInMiniGame(Service.GetFloor()))
        {
            UIService.ShowLogicCodePopup(LogicCode.MEMBERSHIP_MINIGAME_IS_NOT_ENOUGH_LEVEL);
        }
        else if (!Money.IsHaveEnoughMoney(MoneyType.mini_game_torch, 1))
        {
            UIService.OpenModalAsync(ModalType.modal_not_enough_torch).Forget();
        }
        else
        {
            var torches = new ResourceItem(
                ResourceType.money, (int)MoneyType.mini_game_torch, Money.GetMoney(MoneyType.mini_game_torch));
            UIService.OpenModalSweepConfirm(PlayAutoTower, torches, 0, Text(LocalizeConstant.AUTO_TOWER),
                Text(LocalizeConstant.AUTO_TOWER_DESCRIPTION), Text(LocalizeConstant.AUTO_TOWER)).Forget();
        }
    }

    public void PlayAutoTower(int numberUse)
    {
        // Tested again because the confirmation lies between the click and this call, and the
        // method is public.
        if (!Money.IsHaveEnoughMoney(MoneyType.mini_game_torch, 1))
        {
            UIService.ShowLogicCodePopup(LogicCode.NOT_ENOUGH_RESOURCES);
            return;
        }

        // Must be cleared before the coroutine starts, or a stop from an earlier run would end
        // this one too.
        isAutoStopped = false;
        autoCover.Active = true;
        // The service drives the run: it gets the stop flag as a delegate, LoadFloor to update the
        // labels and OnAutoCompleted for the result.
        StartCoroutine(Service.AutoOpen(numberUse, () => isAutoStopped, LoadFloor, OnAutoCompleted));
    }

    /// <summary>
    /// The cover stays until OnAutoCompleted runs, so touches remain blocked while the run winds
    /// down.
    /// </summary>
    private void StopAuto() => isAutoStopped = true;

    private void OnAutoCompleted(int oldFloor, IReadOnlyList<ResourceItem> rewards)
    {
        autoCover.Active = false;
        // The floor is read after the run, so it can differ from oldFloor. OnNextStage is passed
        // as the close action, which leaves the board on its old state behind the result and
        // reloads it afterwards, even when the floor is unchanged.
        UIService.OpenModalAsync(ModalType.modal_mini_game_auto_rewards, args: new AutoRewardData(
            oldFloor, Service.GetFloor(), rewards, OnNextStage)).Forget();
    }
}
