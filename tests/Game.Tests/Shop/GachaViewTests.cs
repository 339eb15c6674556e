using Ads;
using Gacha;
using ScreenNavigator;
using Tutorial;

namespace Game.Tests.Shop;

public sealed class GachaViewTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly GachaService service;
    private readonly SheetContainer sheets;

    public GachaViewTests()
    {
        host.StartAsNewPlayer("en");
        service = PlayerService.GachaService;
        PlayerService.QuestService.CheatMainQuest(100);
        PlayerService.MoneyService.AddMoney(MoneyType.gem, 3100);
        sheets = host.Game.Interface.Add(new SheetContainer(), 0);
        host.RunUntilEnded(sheets.Show(SheetType.sheet_summon, playAnimation: false));
        host.RunFrames(3);
    }

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    private static Modal? CurrentModal => UIController.Modals.Current;

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_double_click_summons_one_batch_and_shows_all_items()
    {
        var buttonCenter = FindPremiumButton().Center;
        host.Click(buttonCenter);
        host.Click(buttonCenter);
        host.RunSeconds(2);
        Assert.Equal((2800, 35), (Gems, service.GetNumberOfGacha(GachaType.gear)));
        Assert.Equal(35, host.Nodes().Count(static node => node is GachaRewardUI { Visible: true }));
    }

    [Fact]
    public void Auto_summon_runs_until_the_gems_are_spent_with_quieter_repeated_sounds()
    {
        SummonPremium();
        var volumes = new List<float>();
        host.Game.Sound.PlayRequested += sound =>
        {
            if (sound.Clip!.Key == "gacha")
            {
                volumes.Add(sound.Volume);
            }
        };
        host.Click("Auto summon");
        host.RunSeconds(20);
        Assert.Equal((100, 350), (Gems, service.GetNumberOfGacha(GachaType.gear)));
        Assert.Equal(9, volumes.Count);
        Assert.Equal(1, volumes[0]);
        Assert.All(volumes.Skip(1), static volume => Assert.InRange(volume, 0.1f, 0.7f));
        Assert.Contains(host.Labels(), static label => label.Text == "Auto summon");
    }

    [Fact]
    public void Stopping_or_closing_auto_summon_keeps_all_summoned_items()
    {
        SummonPremium();
        host.Click("Auto summon");
        host.RunSeconds(0.2);
        host.Click("Stop");
        host.RunSeconds(5);
        Assert.Equal(2500, Gems);

        host.Click("Auto summon");
        host.RunSeconds(0.2);
        host.RunUntilEnded(UIService.OnAndroidBackButtonTrigger());
        host.RunSeconds(5);
        Assert.Null(CurrentModal);
        Assert.Equal((2200, 105), (Gems, service.GetNumberOfGacha(GachaType.gear)));
        var (weapons, armors) = (PlayerService.GearService.Weapons, PlayerService.GearService.Armors);
        Assert.Equal(105, weapons.Table.Ids.Sum(weapons.GetFragmentOwned) + armors.Table.Ids.Sum(armors.GetFragmentOwned));
    }

    [Fact]
    public void An_ad_summons_items_after_it_was_watched()
    {
        Singleton.Of<AdsService>().OnAddNewRemoveAd(1);
        host.Click("Summon 10");
        host.RunSeconds(1);
        Assert.IsType<ModalGachaAdConfirm>(CurrentModal);
        Assert.Equal(0, service.GetNumberOfGacha(GachaType.pet));
        host.Click("Summon 10");
        host.RunSeconds(2);
        Assert.IsType<ModalGachaShowReward>(CurrentModal);
        Assert.Equal((3100, 10, 1), (Gems, service.GetNumberOfGacha(GachaType.pet), UIController.Modals.Count));
    }

    [Fact]
    public void The_hand_points_at_the_kind_that_a_quest_needs_unless_a_tutorial_uses_it()
    {
        var sheet = (SheetSummon)sheets.ActiveSheet!;
        sheets.EnterAgain((int)GachaType.pet);
        host.RunSeconds(1);
        Assert.True(TutorialHand.IsPointing(sheet));
        host.RunSeconds(2.5);
        Assert.False(TutorialHand.IsPointing(sheet));

        sheet.ExecuteTutorial(GachaType.gear);
        host.RunSeconds(0.5);
        var hand = host.Nodes().OfType<TutorialHand>().Single();
        var handY = hand.Center.Y;
        sheets.EnterAgain((int)GachaType.pet);
        host.RunSeconds(5);
        Assert.True(TutorialHand.IsPointing(sheet));
        Assert.Equal(handY, hand.Center.Y, 40f);
        sheet.HideTutorialHand();
        Assert.False(TutorialHand.IsPointing(sheet));
    }

    private GachaButtonUI FindPremiumButton() =>
        host.Nodes().OfType<GachaButtonUI>().First(static button => button.Text == "Summon 35");

    private void SummonPremium()
    {
        host.Click(FindPremiumButton().Center);
        host.RunSeconds(2);
        Assert.IsType<ModalGachaShowReward>(CurrentModal);
    }
}
