using Character;
using Effect;
using IAP;
using Notification;
using TimeManager;
using Utils;
using Zodiac;
using Zodiac.Message;

namespace Game.Tests.Growth;

public sealed class ZodiacTests : IDisposable
{
    private const int SecondsPerDay = 86400;
    private readonly TestHost device = new();
    private readonly ZodiacService zodiac;

    public ZodiacTests()
    {
        device.StartAsNewPlayer("en");
        zodiac = PlayerService.ZodiacService;
        _ = PlayerService.EffectService;
        PlayerService.QuestService.CheatMainQuest(60);
    }

    private static int Tickets
    {
        get => PlayerService.MoneyService.GetMoney(MoneyType.zodiac_ticket).GetValueInInteger();
        set => PlayerService.MoneyService.SetMoney(MoneyType.zodiac_ticket, new BigNumber(UnitType.normal, value));
    }

    private double Attack => zodiac.GetZodiacAllEffects().Where(static effect => effect.EffectTargetId == (int)StatType.attack)
        .Sum(static effect => effect.EffectValue);

    public void Dispose() => device.Dispose();

    [Fact]
    public void Twenty_tickets_update_the_bonuses_once_and_publish_each_found_star()
    {
        var (publishedStars, bonusSums) = (new List<int>(), 0);
        WorldMessenger.Sub<ZodiacStarLevelChange>(star => publishedStars.Add(star.StarId));
        WorldMessenger.Sub<ReloadEffectMessage>(() => bonusSums++);
        Tickets = 19;
        Assert.Equal((LogicCode.NOT_ENOUGH_RESOURCES, 19), (zodiac.OnRollZodiac(20).LogicCode, Tickets));

        Tickets = 20;
        var rewards = zodiac.OnRollZodiac(20).Rewards;

        var foundStars = rewards.Where(static item => item.ResourceType == ResourceType.zodiac_star).Select(static item => item.ResourceId)
            .ToList();
        Assert.Equal((20, 0, 1, 1), (rewards.Count, Tickets, bonusSums, foundStars[0]));
        Assert.Equal(foundStars, publishedStars);
        Assert.All(foundStars.CountBy(static star => star), star => Assert.Equal(
            (star.Value, star.Value == 1), (zodiac.GetPlayerStar(star.Key)!.Level, zodiac.IsNewStar(star.Key))));

        // Each ticket gives 15 experience, and some have experience as their reward.
        var totalExp = 300 +
            rewards.Where(static item => item.ResourceType == ResourceType.money)
                .Sum(static item => item.ResourceBigNumber.GetValueInInteger());
        Assert.Equal(totalExp, zodiac.GetZodiacCurrentExpByMaxExp().Current +
            zodiac.Config.Levels.Take(zodiac.GetZodiacLevel()).Sum(static level => level.ExpRequire));
        Assert.Equal(0, PlayerService.MoneyService.GetMoney(MoneyType.zodiac_exp).GetValueInInteger());
    }

    /// <summary>
    /// A star can also hold an item that is equipped, and gives its bonus at once.
    /// </summary>
    [Theory]
    [InlineData(1, 1, LogicCode.SUCCESS)]
    [InlineData(1, 2, LogicCode.ZODIAC_ITEM_EQUIP_NOT_OWNED)]
    [InlineData(1, 5, LogicCode.ZODIAC_NOT_HAVE_STAR_DATA)]
    [InlineData(3, 5, LogicCode.ZODIAC_ITEM_EQUIP_NOT_ENOUGH_LEVEL)]
    [InlineData(5, 101, LogicCode.SUCCESS)]
    [InlineData(10, 102, LogicCode.ZODIAC_ITEM_EQUIP_NOT_OWNED)]
    [InlineData(31, 1, LogicCode.ZODIAC_STAR_NOT_OWNED)]
    [InlineData(99, 1, LogicCode.ZODIAC_STAR_NOT_OWNED)]
    public void A_star_accepts_only_owned_items_that_meet_its_condition(int star, int item, int code)
    {
        PlayerService.GearService.Weapons.OnEarn(1, 1);
        PlayerService.GearService.Weapons.OnEarn(5, 1);
        PlayerService.HeroService.CheatLevelHero(101, 20);
        foreach (var ownedStar in new[] { 1, 3, 5, 10 })
        {
            zodiac.OnReceiveZodiacStar(ownedStar, 11);
        }

        Assert.Equal(code, zodiac.OnEquipItemToStar(star, item).LogicCode);
        Assert.Equal(code == LogicCode.SUCCESS ? star == 1 ? 0.04 : 0.06 : 0, Attack, 0.0001);
        zodiac.OnUnEquipItemFromStar(star);
        Assert.Equal(0, Attack);
    }

    [Fact]
    public void Every_star_can_hold_an_existing_item() => Assert.All(zodiac.Config.Stars, star =>
    {
        var items = zodiac.GetItemIdStarCanEquip(star.Id).ToList();
        Assert.NotEmpty(items);
        Assert.All(items, item => Assert.True(ResourceKinds.Find(ZodiacService.GetResourceType(star.EquipItemType))!.HasId(item)));
    });

    /// <summary>
    /// A star at its highest level is not drawn again, not even in the same roll. Copies from other sources become
    /// experience.
    /// </summary>
    [Fact]
    public void Stars_at_the_highest_level_are_not_drawn()
    {
        foreach (var star in zodiac.Config.Stars)
        {
            zodiac.OnReceiveZodiacStar(star.Id, star.StarRarity == RarityEnum.common ? 99 : 100);
        }

        Tickets = 400;
        var foundStars = zodiac.OnRollZodiac(400).Rewards.Where(static item => item.ResourceType == ResourceType.zodiac_star).ToList();
        Assert.Equal(12, foundStars.Count);
        Assert.All(zodiac.Config.Stars, star => Assert.Equal(100, zodiac.GetPlayerStar(star.Id)!.Level));

        var epicStars = new ResourceItem(ResourceType.zodiac_star_random, (int)RarityEnum.epic, 3);
        Assert.Equal(
            [new ResourceItem(ResourceType.money, (int)MoneyType.zodiac_exp, 60)], ResourceService.GetRewardConverted([epicStars]));
        var expBefore = zodiac.GetZodiacCurrentExpByMaxExp().Current;
        zodiac.OnReceiveZodiacStar(1, 2);
        Assert.Equal((100, 40), (zodiac.GetPlayerStar(1)!.Level, zodiac.GetZodiacCurrentExpByMaxExp().Current - expBefore));
    }

    [Theory]
    [InlineData(false, 3, 4)]
    [InlineData(false, 9, 9)]
    [InlineData(true, 3, 6)]
    public void A_new_day_fills_up_the_tickets(bool hasPack, int ticketsBefore, int ticketsAfter)
    {
        if (hasPack)
        {
            var pack = ProductHandlers.Find(IAPProductType.zodiac_pack)!;
            Assert.True(pack.Grant("zodiac"));
            Assert.Equal(4 + 2 + 40, Tickets);
            Assert.False(pack.Grant("zodiac"));
        }

        Tickets = ticketsBefore;
        TimeService.AddCheatTime(SecondsPerDay);
        device.RunSeconds(3);
        Assert.Equal(ticketsAfter, Tickets);
    }

    [Fact]
    public void Two_ads_a_day_give_a_ticket_to_players_without_one()
    {
        Assert.Equal((false, ShowNotificationType.dot), (zodiac.CanWatchAdGetTicket(), zodiac.GetShowNotificationType()));
        for (var ad = 0; ad < 2; ad++)
        {
            Tickets = 0;
            Assert.Equal((true, ShowNotificationType.ad), (zodiac.CanWatchAdGetTicket(), zodiac.GetShowNotificationType()));
            zodiac.Ads.CountWatchedAd();
        }

        Assert.Equal((false, ShowNotificationType.none), (zodiac.CanWatchAdGetTicket(), zodiac.GetShowNotificationType()));
        Assert.Equal(LogicCode.ZODIAC_MAX_WATCH_AD_NUMBER, zodiac.Ads.CheckCanWatch().LogicCode);

        // An empty star also causes a red dot, if the player has an item for it.
        zodiac.OnReceiveZodiacStar(1, 1);
        Assert.Equal(ShowNotificationType.none, zodiac.GetShowNotificationType());
        PlayerService.GearService.Weapons.OnEarn(1, 1);
        Assert.Equal(ShowNotificationType.dot, zodiac.GetShowNotificationType());
    }

    [Fact]
    public void Experience_can_raise_the_zodiac_by_several_levels_up_to_the_highest()
    {
        zodiac.OnReceiveZodiacExp(60 + 80 + 100 + 7);
        Assert.Equal((3, (7, 120)), (zodiac.GetZodiacLevel(), zodiac.GetZodiacCurrentExpByMaxExp()));
        Assert.Equal(0.06, Attack, 0.0001);

        zodiac.OnReceiveZodiacExp(1_000_000);
        var (exp, needed) = zodiac.GetZodiacCurrentExpByMaxExp();
        Assert.Equal((100, exp), (zodiac.GetZodiacLevel(), needed));
    }

    /// <summary>The modal may be closed before the animation of the falling star has ended.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Rewards_for_a_ticket_are_shown_even_if_the_modal_is_closed_early(bool closesEarly)
    {
        device.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_zodiac_main));
        device.Click(device.Nodes().OfType<SpentButtonUI>().First().Center);
        device.RunSeconds(0.5);
        if (closesEarly)
        {
            device.RunUntilEnded(UIService.CloseModalAsync());
        }

        device.RunSeconds(2);
        Assert.IsType<ModalZodiacShowRewards>(UIController.Modals.Current);
        Assert.Equal(closesEarly ? 1 : 2, UIController.Modals.Count);
        Assert.Contains(device.Labels(), static label => label.Text == "Ram's Bobtail");
    }

    /// <summary>The last missing star may have been drawn twice in one roll, so it can be at level 2 already.</summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(3, false)]
    public void Completing_a_sign_is_announced_when_its_last_star_is_found(int level, bool isAnnounced)
    {
        foreach (var star in zodiac.Config.GetStars(ZodiacType.aries))
        {
            zodiac.OnReceiveZodiacStar(star.Id, star.Id == 5 ? level : 9);
        }

        ResourceItem foundStar = new(ResourceType.zodiac_star, 5, 1);
        device.RunUntilEnded(UIService.OpenModalAsync(
            ModalType.modal_zodiac_show_rewards, args: [new List<ResourceItem> { foundStar, foundStar }]));

        Assert.Equal(isAnnounced, device.Labels().Any(static label => label.Text.Contains("awake", StringComparison.Ordinal)));
    }

    /// <summary>
    /// The first click scrolls to a sign, the second one opens it. A click on a star opens the modal with its items.
    /// </summary>
    [Fact]
    public void Clicks_lead_from_a_sign_to_its_stars_and_their_items()
    {
        zodiac.OnReceiveZodiacStar(6, 1);
        PlayerService.GearService.Armors.OnEarn(1, 1);
        device.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_zodiac_main));
        var bull = device.Nodes().OfType<ZodiacElement>().ElementAt(1);

        device.Click(new Vector2(Canvas.Width - 40, bull.Center.Y));
        device.RunSeconds(1);
        Assert.IsType<ModalZodiacMain>(UIController.Modals.Current);
        device.Click(bull.Center);
        device.RunSeconds(1);
        Assert.IsType<ModalZodiacType>(UIController.Modals.Current);
        device.Click(device.Nodes().OfType<ZodiacSmallStar>().First().Center);
        device.RunSeconds(1);
        device.Click(device.Nodes().OfType<EquipItemElement>().First().Center);
        device.RunSeconds(0.2);
        var health = PlayerService.PlayerStatsService.GetPlayerStat(StatType.health);
        device.Click("Place");
        device.RunSeconds(0.2);

        Assert.Equal(1, zodiac.GetPlayerStar(6)!.EquippedItemId);
        Assert.True(PlayerService.PlayerStatsService.GetPlayerStat(StatType.health) > health);
        Assert.Contains(device.Labels(), static label => label.Text == "Remove");
    }
}
