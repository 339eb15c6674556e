/*
 * Defines, for each type of step goal, how the step is recognized as done, when it can be done and
 * which views show the pointing hand. Find returns the entry for a type; its IsDone and CanBeDone
 * query the player's services, Listen subscribes to the message that ends the step, and MakeGuides
 * creates the guides. The entries hold no progress themselves: what changes during a step lives in
 * the guides, so each call of MakeGuides starts afresh. The private helpers at the end are
 * conditions and guides that several entries share, and the dialogs.
 */
using Ads.Message;
using Character;
using EventAngryGiant;
using Gacha;
using Gameplay;
using Gameplay.Message;
using Gear;
using Owned;
using Pet;
using PubSub.Scope;
using Quest;
using Skill;
using Trait;
using Tutorial.Message;
using WorldLand;
using Zodiac;

namespace Tutorial;

/// <summary>All kinds of tutorial steps.</summary>
public sealed class TutorialKinds : Registry<TutorialKind>
{
    // The opacity of the background for dialogs that are not about a visible part of the game.
    private const float BackgroundAlpha = 0.55f;

    /// <summary>
    /// Compares quest ids by order: with target 3 the step is open while quest 3 is current and
    /// done from quest 4 on. The hand appears only while the reward can be claimed, so it stays
    /// away while the player still works on the quest.
    /// </summary>
    public TutorialKind ClaimMainQuest { get; } = new(TutorialType.claim_main_quest)
    {
        IsDone = static data => data.TargetId < PlayerService.QuestService.GetCurrentMainQuestId(),
        MakeGuides = static () => [MakeQuestGuide(static () => PlayerService.QuestService.IsCurrentMainQuestClaimable())],
    };

    /// <summary>
    /// Has no guide for the way to the training sheet, so the hand appears only once that sheet is
    /// active. ClickMainQuestAndEnhanceStat also leads the player there.
    /// </summary>
    public TutorialKind EnhanceStat { get; } = new(TutorialType.enhance_stat)
    {
        IsDone = HasStatLevel,
        CanBeDone = CanTrain,
        MakeGuides = static () => [MakeTrainingGuide()],
    };

    /// <summary>
    /// The two guides take turns. The quest bar has the hand while the training sheet is missing or
    /// inactive, and as soon as the sheet is active the condition fails and only the training guide
    /// is left. If the player closes the sheet too early, the hand returns to the quest bar.
    /// </summary>
    public TutorialKind ClickMainQuestAndEnhanceStat { get; } = new(TutorialType.click_main_quest_and_enhance_stat)
    {
        IsDone = HasStatLevel,
        CanBeDone = CanTrain,
        MakeGuides = static () =>
        [
            MakeQuestGuide(static () => Game.Current.Interface.Find<SheetEnhanceStats>() is not { IsActive: true }),
            MakeTrainingGuide(),
        ],
    };

    /// <summary>
    /// The hand goes away while the target sheet is the active one and comes back if the player
    /// switches to another. IsDone keeps its default of false, so a sheet that is already open does
    /// not count as done here.
    /// </summary>
    public TutorialKind OpenMainSheet { get; } = new(TutorialType.open_main_sheet)
    {
        MakeGuides = static () =>
        [
            TutorialGuide.ForView<SheetMainMenuController>(
                static (menu, data) => menu.ShowTutorialHand((SheetType)data.TargetId), static menu => menu.HideTutorialHand(),
                static (menu, data) => menu.ActiveType != (SheetType)data.TargetId),
        ],
    };

    /// <summary>
    /// The first condition selects the right tab bar: the search of the guide passes over a bar
    /// without the target tab and goes on to the next. The second hides the hand once that tab is
    /// the current one.
    /// </summary>
    public TutorialKind OpenOtherSheet { get; } = new(TutorialType.open_other_sheet)
    {
        MakeGuides = static () =>
        [
            TutorialGuide.ForView<SheetCustomMenuBarController>(
                static (tabs, data) => tabs.ShowTutorialHand((SheetType)data.TargetId), static tabs => tabs.HideTutorialHand(),
                static (tabs, data) => tabs.IsSheetTypeInThis((SheetType)data.TargetId) &&
                tabs.CurrentSheetType != (SheetType)data.TargetId),
        ],
    };

    /// <summary>
    /// Expects weapon or armor as target. The two conditions treat a target other than weapon as
    /// armor, while each guide demands its exact type. One equipped item of the kind is enough,
    /// even if it was equipped before the tutorial; without an owned item there is nothing to
    /// equip, so the step can't be done.
    /// </summary>
    public TutorialKind EquipGear { get; } = new(TutorialType.equip_gear)
    {
        IsDone = static data => (data.TargetId == (int)GearType.weapon
            ? PlayerService.GearService.Weapons
            : PlayerService.GearService.Armors) is { } items && items.Table.Ids.Any(items.IsEquipped),
        CanBeDone = static data => PlayerService.GearService is var gear &&
            (data.TargetId == (int)GearType.weapon ? gear.Weapons : gear.Armors).GetFirstOwnedId() != OwnedConstant.NONE,
        MakeGuides = static () =>
        [
            TutorialGuide.ForView<SheetGearWeaponUI>(static (sheet, _) => sheet.ExecuteTutorial(), static sheet => sheet.HideTutorialHand(),
                static (_, data) => data.TargetId == (int)GearType.weapon),
            TutorialGuide.ForView<SheetGearArmorUI>(static (sheet, _) => sheet.ExecuteTutorial(), static sheet => sheet.HideTutorialHand(),
                static (_, data) => data.TargetId == (int)GearType.armor),
        ],
    };

    /// <summary>
    /// One earlier summon of the target type already completes the step. It can be done in two
    /// ways, by a normal summon or by watching an ad, so the hand is hidden only if both are
    /// impossible.
    /// </summary>
    public TutorialKind Summon { get; } = new(TutorialType.summon)
    {
        IsDone = static data => PlayerService.GachaService.GetNumberOfGacha((GachaType)data.TargetId) > 0,
        CanBeDone = static data => PlayerService.GachaService is var gacha &&
            (gacha.CanGacha(gacha.GachaConfigData.General.Normal) || gacha.GetAds((GachaType)data.TargetId).CanWatch),
        MakeGuides = static () =>
        [
            TutorialGuide.ForView<SheetSummon>(
                static (sheet, data) => sheet.ExecuteTutorial((GachaType)data.TargetId), static sheet => sheet.HideTutorialHand()),
        ],
    };

    /// <summary>
    /// Any equipped skill counts, not a particular one, so the target id is ignored. Until the
    /// player owns a skill, the step can't be done and waiting tutorials go first.
    /// </summary>
    public TutorialKind EquipSkill { get; } = new(TutorialType.equip_skill)
    {
        IsDone = static _ => PlayerService.SkillService.Skills is { } skills && skills.Table.Ids.Any(skills.IsEquipped),
        CanBeDone = static _ => PlayerService.SkillService.Skills.GetFirstOwnedId() != OwnedConstant.NONE,
        MakeGuides = static () =>
        [
            TutorialGuide.ForView<SheetSkillUI>(static (sheet, _) => sheet.ExecuteTutorial(), static sheet => sheet.HideTutorialHand()),
        ],
    };

    /// <summary>
    /// Follows the same rules as EquipSkill, applied to the pets.
    /// </summary>
    public TutorialKind EquipPet { get; } = new(TutorialType.equip_pet)
    {
        IsDone = static _ => PlayerService.PetService.Pets is { } pets && pets.Table.Ids.Any(pets.IsEquipped),
        CanBeDone = static _ => PlayerService.PetService.Pets.GetFirstOwnedId() != OwnedConstant.NONE,
        MakeGuides = static () =>
        [
            TutorialGuide.ForView<SheetPetUI>(static (sheet, _) => sheet.ExecuteTutorial(), static sheet => sheet.HideTutorialHand()),
        ],
    };

    /// <summary>
    /// Can complete in two ways. IsDone covers players who were there before: a current level of 1
    /// is not enough, 2 is. Listen completes the step on entering the dungeon, whether or not the
    /// player wins. Entering replaces the current battle, hence LeavesBattle.
    /// </summary>
    public TutorialKind EnterDungeon { get; } = new(TutorialType.enter_dungeon)
    {
        IsDone = static data => PlayerService.DungeonService.GetCurrentDungeonLevel((GameplayMode)data.TargetId) > 1,
        CanBeDone = static data => PlayerService.DungeonService.CanEnterDungeon((GameplayMode)data.TargetId),
        LeavesBattle = true,
        Listen = static (data, done) => WorldMessenger.Sub<EnterGameMode>(entered =>
        {
            // The message is also sent for other game modes, and those must leave the step open.
            if (entered.GameplayMode == (GameplayMode)data.TargetId)
            {
                done();
            }
        }),
        MakeGuides = static () =>
        [
            TutorialGuide.ForView<SheetDungeonUI>(
                static (sheet, _) => sheet.ShowTutorialHand(), static sheet => sheet.HideTutorialHand(),
                static (sheet, data) => sheet.Kind.Mode == (GameplayMode)data.TargetId),
        ],
    };

    /// <summary>
    /// No condition is passed, so the hand is requested whenever the expedition sheet is active, at
    /// the entry that the target id names.
    /// </summary>
    public TutorialKind OpenExpeditionFunction { get; } = new(TutorialType.open_expedition_function)
    {
        MakeGuides = static () =>
        [
            TutorialGuide.ForView<SheetExpedition>(
                static (sheet, data) => sheet.ShowTutorialHand((ExpeditionType)data.TargetId), static sheet => sheet.HideTutorialHand()),
        ],
    };

    /// <summary>
    /// Whether the step can be done is asked only for the first node of the board, so the board
    /// must have at least one. The message completes the step without waiting for the total level
    /// to rise above 0.
    /// </summary>
    public TutorialKind ResearchLearnBuff { get; } = new(TutorialType.research_learn_buff)
    {
        IsDone = static _ => PlayerService.AlchemyService.GetTotalLevel() > 0,
        CanBeDone = static _ => PlayerService.AlchemyService is { } alchemy && alchemy.CanEnhance(alchemy.Board.Nodes[0].Id),
        Listen = static (_, done) => WorldMessenger.Sub<Research.Message.ResearchBuffStartLearn>(() =>
        {
            // Does not wait for the dialog: the step completes while the player may still be
            // reading. ShowTorch, in contrast, completes only when its dialog has closed.
            ShowDialogText(LocalizeConstant.TUTORIAL_ALCHEMY_DIALOG, null, backgroundAlpha: BackgroundAlpha);
            done();
        }),
        MakeGuides = static () =>
        [
            TutorialGuide.ForView<Research.ModalAlchemyUI>(
                static (modal, _) => modal.ShowTutorialHand(), static modal => modal.HideTutorialHand()),
        ],
    };

    // The modal with animated instructions about the torch and other tools opens after the dialog.
    public TutorialKind ShowTorch { get; } = new(TutorialType.show_torch_tutorial)
    {
        Listen = static (_, done) => WorldMessenger.Sub<TutorialScope, TutorialOpenModalMessage>(opened =>
        {
            // The message is shared by several modals. The modal must also be the current one,
            // because its instance is needed for the hand; otherwise nothing happens and the
            // subscription waits for the next opening.
            if (opened.ModalType == ModalType.modal_mini_game && UIController.Modals.Current is MiniGame.ModalMiniGame miniGame)
            {
                // This kind has no guides that would hide the hand later, so the callback of the
                // dialog below must do it.
                miniGame.ShowTutorialHand();
                ShowDialogText(LocalizeConstant.TUTORIAL_TOWER_TORCH_DIALOG, () =>
                {
                    // Runs when the dialog has closed. The hand is removed before the instructions
                    // open, and the step completes without waiting until they are shown or read.
                    miniGame.HideTutorialHand();
                    UIService.OpenModalAsync(ModalType.modal_mini_game_instruction_2).Forget();
                    done();
                });
            }
        }),
    };

    /// <summary>
    /// Any owned relic completes the step, including one found before the tutorial.
    /// </summary>
    public TutorialKind RelicFind { get; } = new(TutorialType.relic_find)
    {
        IsDone = static _ => PlayerService.RelicService.Relics.GetOwnedIds().Count > 0,
        CanBeDone = static _ => PlayerService.RelicService.CanFind(),
        MakeGuides = static () =>
        [
            TutorialGuide.ForView<SheetRelicUI>(static (sheet, _) => sheet.ShowTutorialHand(), static sheet => sheet.HideTutorialHand()),
        ],
    };

    // After the player has changed a trait for the first time, the tutorial also explains how to lock one.
    public TutorialKind TraitChange { get; } = new(TutorialType.trait_change)
    {
        IsDone = static _ => PlayerService.TraitService.IsHaveTrait(),
        CanBeDone = static _ => PlayerService.TraitService.CanChangeTrait(out var _).LogicCode == LogicCode.SUCCESS,
        Listen = static (_, _) => WorldMessenger.Sub<Trait.Message.TraitBuffChangeMessage>(static () =>
        {
            // This handler only adds the explanation and never completes the step, which is left
            // to IsDone. Without an active trait sheet there is nothing to point at, so the
            // explanation is skipped.
            if (Game.Current.Interface.Find<SheetTraitUI>() is { IsActive: true } sheet)
            {
                // Shows the hand for the lock along with the dialog. Closing the dialog hides it
                // again in this same sheet.
                sheet.ShowTutorialHandLock();
                ShowDialogText(LocalizeConstant.TUTORIAL_TRAIT_LOCK_DIALOG, sheet.HideTutorialHandLock, BoardPosition.bottom);
            }
        }),
        MakeGuides = static () =>
        [
            TutorialGuide.ForView<SheetTraitUI>(
                static (sheet, _) => sheet.ShowTutorialHandChangeTrait(), static sheet => sheet.HideTutorialHand()),
        ],
    };

    /// <summary>
    /// The button lies on the main menu, below any modal. The hand is therefore hidden while a
    /// modal is open and returns when the last one closes.
    /// </summary>
    public TutorialKind OpenFunctionMainMenu { get; } = new(TutorialType.open_function_main_menu)
    {
        MakeGuides = static () =>
        [
            TutorialGuide.ForView<ScreenMainMenu>(
                static (menu, data) => menu.ShowTutorialOpenEvent((UnlockFeature.FeatureType)data.TargetId),
                static menu => menu.HideTutorialHand(),
                static (_, _) => UIController.Modals.Count == 0),
        ],
    };

    /// <summary>
    /// Needs the modal of the events to be open already; getting there is the goal of a step such
    /// as OpenFunctionMainMenu.
    /// </summary>
    public TutorialKind OpenEvent { get; } = new(TutorialType.open_event)
    {
        MakeGuides = static () =>
        [
            TutorialGuide.ForView<Events.ModalEvents>(
                static (events, data) => events.ShowTutorialHand((Events.EventType)data.TargetId),
                static events => events.HideTutorialHand()),
        ],
    };

    /// <summary>
    /// Requires both an open event and at least one key, so the hand is hidden if the event ends or
    /// the keys run out during the step. IsDone keeps its default, so battles from before the
    /// tutorial do not count.
    /// </summary>
    public TutorialKind AngryGiantEnterBattle { get; } = new(TutorialType.angry_giant_enter_battle)
    {
        CanBeDone = static _ => PlayerService.EventService.IsEventOpen(Events.EventType.event_angry_giant) &&
            PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.event_angry_giant_key, 1),
        LeavesBattle = true,
        Listen = static (_, done) => WorldMessenger.Sub<TutorialScope, TutorialAngryGiantEnterBattle>(done),
        MakeGuides = static () =>
        [
            TutorialGuide.ForView<SheetEventAngryGiantRank>(
                static (sheet, _) => sheet.ShowTutorialHandBattle(), static sheet => sheet.HideTutorialHand()),
        ],
    };

    /// <summary>
    /// Only supplies the hand in the container of the settings. As IsDone keeps its default, having
    /// opened the settings earlier does not complete the step.
    /// </summary>
    public TutorialKind OpenSetting { get; } = new(TutorialType.open_setting)
    {
        MakeGuides = static () =>
        [
            TutorialGuide.ForView<FoldoutSettingContainer>(
                static (settings, _) => settings.ExecuteTutorial(), static settings => settings.HideTutorialHand()),
        ],
    };

    /// <summary>
    /// Skipped for players whose account is already connected to some provider. For the others,
    /// opening the modal is enough; they need not connect anything. There are no guides, so this
    /// step shows no hand.
    /// </summary>
    public TutorialKind OpenAccount { get; } = new(TutorialType.open_account)
    {
        IsDone = static _ => PlayerService.PlayerAuthService.IsAccountConnectedToAnyProvider(),
        Listen = static (_, done) => WorldMessenger.Sub<TutorialScope, TutorialOpenModalMessage>(opened =>
        {
            // Other modals publish the same message, so the type decides.
            if (opened.ModalType == ModalType.modal_account)
            {
                done();
            }
        }),
    };

    /// <summary>
    /// The guide calls ShowTutorial again whenever the hand is not pointing on behalf of the modal,
    /// so that method can run more than once in a step. The step ends with the message and not when
    /// the modal opens.
    /// </summary>
    public TutorialKind MineInstruction { get; } = new(TutorialType.mine_instruction)
    {
        Listen = static (_, done) => WorldMessenger.Sub<TutorialScope, TutorialMineCompleteMessage>(done),
        MakeGuides = static () =>
        [
            TutorialGuide.ForView<Miner.ModalMine>(static (mine, _) => mine.ShowTutorial(), static mine => mine.HideTutorialHand()),
        ],
    };

    /// <summary>
    /// Owning any star counts as having rolled. A roll needs one ticket, so without a ticket the
    /// hand is hidden and waiting tutorials go first. The dialog and the hand both start in the
    /// main modal of the zodiac.
    /// </summary>
    public TutorialKind RollZodiac { get; } = new(TutorialType.roll_zodiac)
    {
        IsDone = static _ => PlayerService.ZodiacService.HaveOwnedAnyStar(),
        CanBeDone = static _ => PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.zodiac_ticket, 1),
        Listen = static (_, done) => WorldMessenger.Sub<TutorialScope, TutorialZodiacRoll>(done),
        MakeGuides = static () =>
        [
            MakeGuideWithDialog<ModalZodiacMain>(LocalizeConstant.TUTORIAL_ZODIAC_ROLL_DIALOG,
                static (zodiac, _) => zodiac.ShowTutorialRoll(), static zodiac => zodiac.HideTutorialHand()),
        ],
    };

    /// <summary>
    /// Leads through two modals, each with its own dialog: first to the sign of the star, but not
    /// while a roll is running, then to the star itself. Both guides use FindStar, so they agree on
    /// the star even if the player does not own the one from the table.
    /// </summary>
    public TutorialKind OpenZodiacStar { get; } = new(TutorialType.open_zodiac_star)
    {
        Listen = static (_, done) => WorldMessenger.Sub<Zodiac.Message.ZodiacStarSelect>(selected =>
        {
            // Opening a star that the player does not own does not complete the step.
            if (PlayerService.ZodiacService.GetPlayerStar(selected.StarId) is { } star)
            {
                // Only a star without an item gets the explanation of how to equip one.
                if (!star.HasItem)
                {
                    ShowDialogText(LocalizeConstant.TUTORIAL_ZODIAC_EQUIP_STAR_DIALOG, null);
                }

                // Reached with and without an item: selecting an owned star is all that the step
                // asks for.
                done();
            }
        }),
        MakeGuides = static () =>
        [
            MakeGuideWithDialog<ModalZodiacMain>(LocalizeConstant.TUTORIAL_ZODIAC_LOOK_STAR_DIALOG,
                static (zodiac, data) => zodiac.ShowTutorialZodiacType(FindStar(data)), static zodiac => zodiac.HideTutorialHand(),
                static (zodiac, _) => !zodiac.IsRolling),
            MakeGuideWithDialog<ModalZodiacType>(LocalizeConstant.TUTORIAL_ZODIAC_TYPE_EFFECT_DIALOG,
                static (sign, data) => sign.ShowTutorialHandAtStar(FindStar(data)), static sign => sign.HideTutorialHand()),
        ],
    };

    // The dialog is a popup that may open on any screen.
    public TutorialKind ShowDialog { get; } = new(TutorialType.show_dialog)
    {
        IsDone = static data => data.ExtraContent.Length == 0,
        Listen = static (data, done) =>
        {
            // The queue calls OpenDialog when its turn comes, so the step may begin some time
            // before the dialog is visible. If the text key is empty, IsDone is already true and
            // there is nothing to read.
            PopupQueue.Add(new QueuedPopup(PopupPriority.tutorial, data, OpenDialog) { OpensAnywhere = true });
            // There is no message to wait for. The dialog itself reports the end of the step
            // through its close action.
            return null;

            // Passes done as the close action, so the step completes only after the player has
            // closed the dialog. The target id holds the position here:
            // show_dialog:top:tutorial_alchemy_dialog gives 1, which is cast back to top.
            Task OpenDialog() => TutorialHelper.ShowTutorialDialog(Text(data.ExtraContent), done, 0, (BoardPosition)data.TargetId);
        },
    };

    /// <summary>
    /// Counts as done if the free use is spent, or if the ads service reports that ad removal can
    /// be active. The target id plays no part.
    /// </summary>
    public TutorialKind UseX2Speed { get; } = new(TutorialType.use_x2_speed)
    {
        IsDone = static _ => PlayerService.TutorialService.IsUsedX2SpeedFree() || Singleton.Of<Ads.AdsService>().CanActiveRemoveAd(),
        Listen = static (_, done) =>
        {
            // Starts the explanation, or does nothing if it was given before. The subscription
            // below begins in both cases, while the first page may still be open, so the step can
            // complete before the last page is read.
            ExplainSpeed(1);
            return WorldMessenger.Sub<AdX2SpeedChange>(done);
        },
        MakeGuides = static () =>
        [
            TutorialGuide.ForView<ActivityHubMainMenu>(
                static (hub, _) => hub.ShowTutorialHandAtX2Speed(), static hub => hub.HideTutorialHand()),
        ],
    };

    // The hand is shown only together with the challenge button, which is hidden during a boss fight.
    public TutorialKind FightBoss { get; } = new(TutorialType.fight_boss)
    {
        IsDone = static _ => PlayerService.TutorialService.IsFirstTapFightBoss(),
        CanBeDone = static _ => IsBossWaiting(),
        Listen = static (_, done) => WorldMessenger.Sub<CampaignScope, Gameplay.Mode.Campaign.Message.ClickFightBossMessage>(() =>
        {
            // Records the tap before done is called, so that the progress is noted before the next
            // step can begin.
            PlayerService.TutorialService.SetFirstTapBossFight();
            done();
        }),
        MakeGuides = static () =>
        [
            TutorialGuide.ForView<ScreenMainMenu>(
                static (menu, _) => menu.ShowTutFightBoss(), static menu => menu.HideTutFightBoss(), static (_, _) => IsBossWaiting()),
        ],
    };

    /// <summary>
    /// Always about land 1, whatever the target id is; a land that the player does not have yet
    /// counts as not done. The guides follow the way from the map to the land, to the choice of a
    /// hero and to its confirmation. The last two share one modal and have opposite conditions, so
    /// the hand moves to the confirmation once a valid hero is selected and back if the selection
    /// becomes invalid.
    /// </summary>
    public TutorialKind WorldLandEquipHero { get; } = new(TutorialType.world_land_equip_hero)
    {
        IsDone = static _ => PlayerService.WorldLandService.GetPlayerLand(1) is { IsInhabited: true },
        LeavesBattle = true,

        // The next step is on the map of the world lands, so all modals are closed.
        Listen = static (_, done) => WorldMessenger.Sub<TutorialScope, TutorialWorldLandBindingHeroDone>(() =>
        {
            UIService.CloseAllModals();
            done();
        }),
        MakeGuides = static () =>
        [
            MakeGuideWithDialog<ScreenWorldLand>(LocalizeConstant.TUTORIAL_WORLD_SEND_HERO_TO_LAND_DIALOG,
                static (map, _) => map.ShowClickedToLand(), static map => map.HideTutorial(), position: BoardPosition.top),
            TutorialGuide.ForView<ModalLandDetail>(static (land, _) => land.ShowTutorialHand(), static land => land.HideTutorial()),
            MakeGuideWithDialog<ModalHeroSelect>(LocalizeConstant.TUTORIAL_WORLD_SELECT_HERO_TO_LAND_DIALOG,
                static (heroes, _) => heroes.ShowTutorialSelectHero(), static heroes => heroes.HideTutorial(),
                static (heroes, _) => !heroes.IsSelectingValidHero(), BoardPosition.left),
            TutorialGuide.ForView<ModalHeroSelect>(
                static (heroes, _) => heroes.ShowTutorialConfirmHero(), static heroes => heroes.HideTutorial(),
                static (heroes, _) => heroes.IsSelectingValidHero()),
        ],
    };

    /// <summary>
    /// Both guides belong to the map and take turns. With idle souls to collect, the first opens
    /// its dialog; that makes IsDialogOpen true, so the first gives up the hand and the second
    /// points at the world's level. When the dialog closes, the first takes over again and points
    /// at the button, without a second dialog. Without idle souls it shows neither hand nor dialog.
    /// </summary>
    public TutorialKind WorldLandReceiveAll { get; } = new(TutorialType.world_land_receive_all)
    {
        LeavesBattle = true,
        Listen = static (_, done) => WorldMessenger.Sub<WorldLand.Message.ClaimAllLand>(done),
        MakeGuides = static () =>
        [
            MakeGuideWithDialog<ScreenWorldLand>(LocalizeConstant.TUTORIAL_WORLD_RECEIVE_SOUL_GAIN_EXP_DIALOG,
                static (map, _) => map.ShowTutorialReceiveAll(), static map => map.HideTutorial(),
                static (_, _) => PlayerService.WorldLandService.GetAllIdleSoul().IsGreaterThanZero() && !IsDialogOpen),

            // While the dialog explains how the world gains experience, the hand points at the world's level.
            TutorialGuide.ForView<ScreenWorldLand>(
                static (map, _) => map.ShowTutorialWorldExp(), static map => map.HideTutorial(), static (_, _) => IsDialogOpen),
        ],
    };

    /// <summary>
    /// The guides have no conditions, so the map and the modal above it can both request the hand.
    /// TutorialHand then picks the latest request whose target can be clicked, which excludes nodes
    /// covered by the modal.
    /// </summary>
    public TutorialKind BuyArtifact { get; } = new(TutorialType.buy_artifact)
    {
        IsDone = static _ => PlayerService.ArtifactService.IsHaveArtifact(),
        CanBeDone = static _ => PlayerService.ArtifactService.CanBuyFirstOfAnyKind(),
        MakeGuides = static () =>
        [
            TutorialGuide.ForView<Artifact.ModalArtifactMain>(
                static (modal, _) => modal.ExecuteTutorial(), static modal => modal.EndTutorial()),
            TutorialGuide.ForView<ScreenWorldLand>(static (map, _) => map.ShowTutorialArtifact(), static map => map.HideTutorial()),
        ],
    };

    /// <summary>
    /// Looks at the whole tutorial layer, so a dialog that was opened by other code counts as well.
    /// </summary>
    private static bool IsDialogOpen => UIController.ActivityTutorial.Count > 0;

    /// <summary>Returns the kind of a step, or null if there is none.</summary>
    public static TutorialKind? Find(TutorialType type)
    {
        // A plain loop, because this is called several times a second and LINQ would allocate each time.
        foreach (var kind in Singleton.Of<TutorialKinds>().Entries)
        {
            // The first match wins, so each type should have only one entry; a second one would
            // never be found.
            if (kind.Type == type)
            {
                return kind;
            }
        }

        // Callers must expect null for a type without an entry, since no default kind is returned.
        return null;
    }

    /// <summary>Whether no modal or activity covers a view.</summary>
    private static bool IsOnTop(Node view) =>
        UIController.Activities.Count == 0 && UIController.ModalPreview.Count == 0 &&
        (view is Modal ? UIController.Modals.Current == view : UIController.Modals.Count == 0);

    /// <summary>
    /// Used for CanBeDone and for the guide of FightBoss, so that the hand and the priority over
    /// waiting tutorials follow the same condition.
    /// </summary>
    private static bool IsBossWaiting() =>
        PlayerService.CampaignService.CurrentWave == Gameplay.Campaign.CampaignConstant.WAVE_LOOP;

    // Returns the zodiac star that the first roll gives. If the player has got another one, returns the first star
    // that the player owns.
    private static int FindStar(TutorialData data) =>
        PlayerService.ZodiacService is var zodiac && zodiac.GetPlayerStar(data.TargetId) is null
            ? zodiac.Config.Stars.FirstOrDefault(star => zodiac.GetPlayerStar(star.Id) is not null)?.Id ?? data.TargetId
            : data.TargetId;

    /// <summary>
    /// Levels beyond the goal count too: for attack:3, level 2 is not enough, while 3 and 5 are. If
    /// the table leaves out the number, the goal is level 1.
    /// </summary>
    private static bool HasStatLevel(TutorialData data) =>
        PlayerService.PlayerStatsService.GetStatLevel((StatType)data.TargetId) >= data.RequireNumber;

    /// <summary>
    /// Asked anew on each call, so the answer can change during a step, for example after the
    /// player has paid for a level that is not yet the goal.
    /// </summary>
    private static bool CanTrain(TutorialData data) => PlayerService.PlayerStatsService.CanPay((StatType)data.TargetId);

    /// <summary>
    /// Returns a new guide each time, because a guide remembers its view and whether it has shown
    /// the hand. Two steps must not share one.
    /// </summary>
    private static TutorialGuide MakeTrainingGuide() => TutorialGuide.ForView<SheetEnhanceStats>(
        static (sheet, data) => sheet.ShowTutorialEnhanceStat((StatType)data.TargetId, -1), static sheet => sheet.HideTutorialHand());

    /// <summary>
    /// The caller decides when the bar gets the hand: ClaimMainQuest while the reward can be
    /// claimed, ClickMainQuestAndEnhanceStat while the training sheet is not open.
    /// </summary>
    private static TutorialGuide MakeQuestGuide(Func<bool> canShow) => TutorialGuide.ForView<MainQuestUIManager>(
        static (bar, _) => bar.ShowTutorialClaimMainQuest(), static bar => bar.HideTutorialClaimMainQuest(), (_, _) => canShow());

    /// <summary>Creates a guide that also shows a dialog, once, as soon as nothing covers the view.</summary>
    private static TutorialGuide MakeGuideWithDialog<T>(
        string dialog, Action<T, TutorialData> show, Action<T> hide, Func<T, TutorialData, bool>? canShow = null,
        BoardPosition position = BoardPosition.middle)
        where T : Node
    {
        // Belongs to this one guide, so the dialog appears once for each guide created, not once
        // for each player. It also loosens the condition below: the view must be uncovered only
        // until the dialog has been requested. Otherwise anything opened on top later would end
        // the guide.
        var isDialogShown = false;
        return TutorialGuide.ForView<T>(
            (view, data) =>
            {
                // The guide calls this action again whenever the hand is not pointing for the
                // view, for example after its target became inactive. Without the check, each of
                // those calls would request the dialog again.
                if (!isDialogShown)
                {
                    isDialogShown = true;
                    ShowDialogText(dialog, null, position);
                }

                // Runs in each call, also right after the dialog was requested, so the hand does
                // not wait until the dialog is closed.
                show(view, data);
            },
            hide,
            (view, data) => (isDialogShown || IsOnTop(view)) && canShow?.Invoke(view, data) != false);
    }

    /// <summary>
    /// Takes the key of a text, not the text itself, and returns without waiting. If another dialog
    /// is open, this one appears after it, so the closed action can come much later than the call.
    /// </summary>
    private static void ShowDialogText(
        string key, Action? closed, BoardPosition position = BoardPosition.middle, float backgroundAlpha = 0) =>
        TutorialHelper.ShowTutorialDialog(Text(key), closed, backgroundAlpha, position).Forget();

    /// <summary>
    /// Shows the pages one after another, each opened by the close action of the one before: 1, 2,
    /// 3, then null ends the chain.
    /// </summary>
    private static void ExplainSpeed(int page)
    {
        // Must match the texts, whose keys end in _1 to _3.
        const int PageCount = 3;
        // Checked only on the first page. The call below has already run by the time page 2 opens,
        // so checking there as well could cut the explanation short.
        if (page == 1 && PlayerService.TutorialService.IsX2SpeedInterrupt())
        {
            return;
        }

        // Comes before the dialog and not after the last page, so it does not depend on the player
        // reading to the end. It is called again for pages 2 and 3.
        PlayerService.TutorialService.FirstTriggerX2SpeedTutorial();
        ShowDialogText(
            $"tutorial_x2_speed_dialog_{page}", page < PageCount ? () => ExplainSpeed(page + 1) : null, backgroundAlpha: BackgroundAlpha);
    }
}
