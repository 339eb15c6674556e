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
    private const int Day = 86400;
    private readonly Stage device = new();
    private readonly ZodiacService stars;

    public ZodiacTests()
    {
        device.Begin("en");
        stars = PlayerService.ZodiacService;
        _ = PlayerService.EffectService;
        PlayerService.QuestService.CheatMainQuest(60);
    }

    private static int Tickets
    {
        get => PlayerService.MoneyService.GetMoney(MoneyType.zodiac_ticket).GetValueInInteger();
        set => PlayerService.MoneyService.SetMoney(MoneyType.zodiac_ticket, new BigNumber(UnitType.normal, value));
    }

    private double Attack => stars.GetZodiacAllEffects().Where(static effect => effect.EffectTargetId == (int)StatType.attack)
        .Sum(static effect => effect.EffectValue);

    public void Dispose() => device.Dispose();

    [Fact]
    public void Twenty_tickets_are_summed_once_and_each_star_tells_of_itself()
    {
        var (told, sums) = (new List<int>(), 0);
        WorldMessenger.Sub<ZodiacStarLevelChange>(star => told.Add(star.StarId));
        WorldMessenger.Sub<ReloadEffectMessage>(() => sums++);
        Tickets = 19;
        Assert.Equal((LogicCode.NOT_ENOUGH_RESOURCES, 19), (stars.OnRollZodiac(20).LogicCode, Tickets));

        Tickets = 20;
        var rewards = stars.OnRollZodiac(20).Rewards;

        var found = rewards.Where(static item => item.ResourceType == ResourceType.zodiac_star).Select(static item => item.ResourceId)
            .ToList();
        Assert.Equal((20, 0, 1, 1), (rewards.Count, Tickets, sums, found[0]));
        Assert.Equal(found, told);
        Assert.All(found.CountBy(static star => star), star => Assert.Equal(
            (star.Value, star.Value == 1), (stars.GetPlayerStar(star.Key)!.Level, stars.IsNewStar(star.Key))));

        // The experience comes from the 300 tickets, and from the dust.
        var dust = 300 +
            rewards.Where(static item => item.ResourceType == ResourceType.money)
                .Sum(static item => item.ResourceBigNumber.GetValueInInteger());
        Assert.Equal(dust, stars.GetZodiacCurrentExpByMaxExp().Current +
            stars.Config.Levels.Take(stars.GetZodiacLevel()).Sum(static level => level.ExpRequire));
        Assert.Equal(0, PlayerService.MoneyService.GetMoney(MoneyType.zodiac_exp).GetValueInInteger());
    }

    /// <summary>
    /// A star takes any owned item that meets its condition, even a worn one, and gives its bonus at once.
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
    public void Stars_take_what_they_ask_for(int star, int item, int code)
    {
        PlayerService.GearService.Weapons.OnEarn(1, 1);
        PlayerService.GearService.Weapons.OnEarn(5, 1);
        PlayerService.HeroService.CheatLevelHero(101, 20);
        foreach (var mine in new[] { 1, 3, 5, 10 })
        {
            stars.OnReceiveZodiacStar(mine, 11);
        }

        Assert.Equal(code, stars.OnEquipItemToStar(star, item).LogicCode);
        Assert.Equal(code == LogicCode.SUCCESS ? star == 1 ? 0.04 : 0.06 : 0, Attack, 0.0001);
        stars.OnUnEquipItemFromStar(star);
        Assert.Equal(0, Attack);
    }

    [Fact]
    public void Every_star_asks_for_something_that_there_is() => Assert.All(stars.Config.Stars, star =>
    {
        var things = stars.GetItemIdStarCanEquip(star.Id).ToList();
        Assert.NotEmpty(things);
        Assert.All(things, thing => Assert.True(ResourceKinds.Find(ZodiacService.GetResourceType(star.EquipItemType))!.Has(thing)));
    });

    /// <summary>
    /// A star at its highest level is not drawn again, not even in the same roll. Copies from elsewhere become dust.
    /// </summary>
    [Fact]
    public void Full_stars_leave_the_draw()
    {
        foreach (var star in stars.Config.Stars)
        {
            stars.OnReceiveZodiacStar(star.Id, star.StarRarity == RarityEnum.common ? 99 : 100);
        }

        Tickets = 400;
        var found = stars.OnRollZodiac(400).Rewards.Where(static item => item.ResourceType == ResourceType.zodiac_star).ToList();
        Assert.Equal(12, found.Count);
        Assert.All(stars.Config.Stars, star => Assert.Equal(100, stars.GetPlayerStar(star.Id)!.Level));

        var full = new ResourceItem(ResourceType.zodiac_star_random, (int)RarityEnum.epic, 3);
        Assert.Equal([new ResourceItem(ResourceType.money, (int)MoneyType.zodiac_exp, 60)], ResourceService.GetRewardConverted([full]));
        var before = stars.GetZodiacCurrentExpByMaxExp().Current;
        stars.OnReceiveZodiacStar(1, 2);
        Assert.Equal((100, 40), (stars.GetPlayerStar(1)!.Level, stars.GetZodiacCurrentExpByMaxExp().Current - before));
    }

    [Theory]
    [InlineData(false, 3, 4)]
    [InlineData(false, 9, 9)]
    [InlineData(true, 3, 6)]
    public void Midnight_fills_up_tickets(bool hasPack, int before, int after)
    {
        if (hasPack)
        {
            var pack = ProductHandlers.Find(IAPProductType.zodiac_pack)!;
            Assert.True(pack.Grant("zodiac"));
            Assert.Equal(4 + 2 + 40, Tickets);
            Assert.False(pack.Grant("zodiac"));
        }

        Tickets = before;
        TimeService.AddCheatTime(Day);
        device.Seconds(3);
        Assert.Equal(after, Tickets);
    }

    [Fact]
    public void Two_ads_a_day_bring_a_ticket_to_those_without()
    {
        Assert.Equal((false, ShowNotificationType.dot), (stars.CanWatchAdGetTicket(), stars.GetShowNotificationType()));
        for (var ad = 0; ad < 2; ad++)
        {
            Tickets = 0;
            Assert.Equal((true, ShowNotificationType.ad), (stars.CanWatchAdGetTicket(), stars.GetShowNotificationType()));
            stars.Ads.Count();
        }

        Assert.Equal((false, ShowNotificationType.none), (stars.CanWatchAdGetTicket(), stars.GetShowNotificationType()));
        Assert.Equal(LogicCode.ZODIAC_MAX_WATCH_AD_NUMBER, stars.Ads.Check().LogicCode);

        // An empty star lights the dot, too, if the player has an item for it.
        stars.OnReceiveZodiacStar(1, 1);
        Assert.Equal(ShowNotificationType.none, stars.GetShowNotificationType());
        PlayerService.GearService.Weapons.OnEarn(1, 1);
        Assert.Equal(ShowNotificationType.dot, stars.GetShowNotificationType());
    }

    [Fact]
    public void The_sky_rises_by_many_levels_and_gathers_at_the_last()
    {
        stars.OnReceiveZodiacExp(60 + 80 + 100 + 7);
        Assert.Equal((3, (7, 120)), (stars.GetZodiacLevel(), stars.GetZodiacCurrentExpByMaxExp()));
        Assert.Equal(0.06, Attack, 0.0001);

        stars.OnReceiveZodiacExp(1_000_000);
        var (exp, needed) = stars.GetZodiacCurrentExpByMaxExp();
        Assert.Equal((100, exp), (stars.GetZodiacLevel(), needed));
    }

    /// <summary>The reward is also shown to players who close the window before the star has come down.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_sky_tells_what_it_gave(bool leaves)
    {
        device.Finish(UIService.OpenModalAsync(ModalType.modal_zodiac_main));
        device.Tap(device.Nodes().OfType<SpentButtonUI>().First().Center);
        device.Seconds(0.5);
        if (leaves)
        {
            device.Finish(UIService.CloseModalAsync());
        }

        device.Seconds(2);
        Assert.IsType<ModalZodiacShowRewards>(UIController.Modals.Current);
        Assert.Equal(leaves ? 1 : 2, UIController.Modals.Count);
        Assert.Contains(device.Texts(), static label => label.Text == "Ram's Bobtail");
    }

    /// <summary>The last missing star may have been drawn twice in one roll, so it can be at level 2 already.</summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(3, false)]
    public void A_sign_wakes_with_its_last_star(int level, bool isNow)
    {
        foreach (var star in stars.Config.GetStars(ZodiacType.aries))
        {
            stars.OnReceiveZodiacStar(star.Id, star.Id == 5 ? level : 9);
        }

        ResourceItem found = new(ResourceType.zodiac_star, 5, 1);
        device.Finish(UIService.OpenModalAsync(ModalType.modal_zodiac_show_rewards, args: [new List<ResourceItem> { found, found }]));

        Assert.Equal(isNow, device.Texts().Any(static label => label.Text.Contains("awake", StringComparison.Ordinal)));
    }

    /// <summary>
    /// The first tap scrolls to a sign, the second one opens it. There a star leads to the page of its item.
    /// </summary>
    [Fact]
    public void Players_wander_from_sign_to_sign()
    {
        stars.OnReceiveZodiacStar(6, 1);
        PlayerService.GearService.Armors.OnEarn(1, 1);
        device.Finish(UIService.OpenModalAsync(ModalType.modal_zodiac_main));
        var bull = device.Nodes().OfType<ZodiacElement>().ElementAt(1);

        device.Tap(new Vector2(Canvas.Width - 40, bull.Center.Y));
        device.Seconds(1);
        Assert.IsType<ModalZodiacMain>(UIController.Modals.Current);
        device.Tap(bull.Center);
        device.Seconds(1);
        Assert.IsType<ModalZodiacType>(UIController.Modals.Current);
        device.Tap(device.Nodes().OfType<ZodiacSmallStar>().First().Center);
        device.Seconds(1);
        device.Tap(device.Nodes().OfType<EquipItemElement>().First().Center);
        device.Seconds(0.2);
        var health = PlayerService.PlayerStatsService.GetPlayerStat(StatType.health);
        device.Tap("Place");
        device.Seconds(0.2);

        Assert.Equal(1, stars.GetPlayerStar(6)!.EquippedItemId);
        Assert.True(PlayerService.PlayerStatsService.GetPlayerStat(StatType.health) > health);
        Assert.Contains(device.Texts(), static label => label.Text == "Remove");
    }
}
