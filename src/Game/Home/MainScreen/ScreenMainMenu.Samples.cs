using Direction.Message;
using Gameplay;
using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;
using QuestBase;

namespace UI;

public partial class ScreenMainMenu
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("home") { Prepare = GiveItems, Seconds = 4 },
        new("boss") { Prepare = static () => RunLater(FightBoss), Seconds = 6 },
        new("after a defeat") { Prepare = static () => RunLater(ShowDefeat), Seconds = 4 },
        new("hint")
        {
            Prepare = static () => RunLater(static () => WorldMessenger.Pub(default(Community.Message.ShowTutCommunity))),
            Seconds = 4,
        },
        new("without interface")
        {
            Prepare = static () => RunLater(static () => MessengerExtension.Pub(MessageId.turn_off_hub_ui)),
            Seconds = 4,
        },
        new("new player") { Prepare = static () => GoToQuest(1), Seconds = 4 },
        new("claimable") { Prepare = static () => GoToQuest(12), Seconds = 4 },
        new("training") { Prepare = static () => RunLater(static () => WorldMessenger.Pub(new GoToEnhanceMessage(-1))), Seconds = 4 },
        new("training after a defeat") { Prepare = static () => RunLater(TrainAfterDefeat), Seconds = 6 },
        new("training in a boss fight") { Prepare = static () => RunLater(TrainDuringBossFight), Seconds = 6 },
        new("packs") { Prepare = static () => RunLater(static () => OpenShop(SheetType.sheet_shop_bundles)), Seconds = 4 },
        new("deals") { Prepare = static () => RunLater(static () => OpenShop(SheetType.sheet_shop_periodic)), Seconds = 4 },
        new("special") { Prepare = static () => RunLater(static () => OpenShop(SheetType.sheet_shop_special)), Seconds = 4 },
        new("hero")
        {
            Prepare = static () => RunLater(static () => WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero))),
            Seconds = 4,
        },
        new("heroes")
        {
            Prepare = static () => RunLater(static () => WorldMessenger.Pub(new GotoHeroMessage(SheetType.sheet_character, -1))),
            Seconds = 4,
        },
    ];

    private static void GiveItems()
    {
        PlayerService.MoneyService.SetMoney(MoneyType.gold, new BigNumber(UnitType.A, 128.4));
        PlayerService.MoneyService.SetMoney(MoneyType.gem, new BigNumber(UnitType.A, 3.26));
        foreach (var skill in (int[])[102, 106, 107, 112, 116])
        {
            PlayerService.SkillService.Skills.OnEarn(skill, 1);
        }

        PlayerService.SkillService.Skills.QuickEquip();
        PlayerService.PetService.Pets.OnEarn(1, 1);
        PlayerService.PetService.Pets.QuickEquip();
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
    }

    private static void FightBoss()
    {
        PlayerService.CampaignService.CheatState(10110);
        WorldMessenger.Pub<CampaignScope, ClickFightBossMessage>(default);
    }

    private static void GoToQuest(int quest)
    {
        PlayerService.QuestService.CheatMainQuest(quest);
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
        if (quest > 1)
        {
            PlayerService.QuestService.GetCurrentMainQuest().ToQuestState(QuestState.done_not_claim);
        }
    }

    private static void TrainDuringBossFight()
    {
        FightBoss();
        WorldMessenger.Pub(new GoToEnhanceMessage(-1));
    }

    private static void ShowDefeat()
    {
        PlayerService.CampaignService.CurrentWave = CampaignConstant.WAVE_LOOP;
        WorldMessenger.Pub<CampaignScope, CampaignWaveChange>(new CampaignWaveChange(CampaignConstant.WAVE_LOOP));
    }

    private static void TrainAfterDefeat()
    {
        ShowDefeat();
        WorldMessenger.Pub(new GoToEnhanceMessage(-1));
    }

    private static void OpenShop(SheetType sheet)
    {
        PlayerService.QuestService.CheatMainQuest(120);
        WorldMessenger.Pub(new GoToShopMessage(sheet, -1));
    }

    private static void RunLater(Action action)
    {
        GiveItems();
        Game.Scene.Root.After(0.1, action);
    }
}
