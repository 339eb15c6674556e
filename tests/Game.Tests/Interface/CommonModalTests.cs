using Player;
using Shop;

namespace Game.Tests.Interface;

public sealed class CommonModalTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly List<int> answers = [];

    public CommonModalTests() => host.StartAsNewPlayer("en");

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData("Sweep", 5)]
    [InlineData("+ Sweep", 5)]
    [InlineData("- - Sweep", 3)]
    [InlineData("Min + Sweep", 1)]
    [InlineData("Min - Max Sweep", 5)]
    [InlineData("Min Sweep", null)]
    [InlineData("Close", null)]
    public void Sweep_modal_passes_the_chosen_number_on(string clicks, int? expected)
    {
        host.RunUntilEnded(UIService.OpenModalSweepConfirm(
            number => answers.Add(UIController.Modals.Count == 0 ? number : -1),
            new ResourceItem(ResourceType.money, (int)MoneyType.dungeon_gold_key, 3), 2, "Way", "How often?", "Sweep"));
        foreach (var click in clicks.Split(' '))
        {
            host.Click(click switch
            {
                "+" => FindIcon("plus"),
                "-" => FindIcon("minus"),
                "Close" => host.Nodes().OfType<CloseModalButtonUI>().Single().Center,
                _ => host.Labels().Last(label => label.Text == click).Center,
            });
        }

        host.RunSeconds(1);
        Assert.Equal(0, UIController.Modals.Count);
        Assert.Equal(expected is { } number ? [number] : [], answers);

        Vector2 FindIcon(string name) => host.Nodes().OfType<Picture>().Single(picture => picture.Key == "icon_menu/" + name).Center;
    }

    [Fact]
    public void Swap_hero_modal_accepts_only_another_hero()
    {
        var data = new ModalSwapHeroData(102, [101, 102, 999, 103], answers.Add);
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_swap_hero, args: data));
        var cards = host.Nodes().OfType<HeroChangeHeroItem>().ToArray();
        Assert.Equal(3, cards.Length);
        host.Click("Choose");
        host.RunSeconds(1);
        Assert.Equal(1, UIController.Modals.Count);
        host.Click(cards[2].Center);
        Assert.Contains(host.Labels(), static label => label.Text == Text("hero_name_103"));
        host.Click("Choose");
        host.RunSeconds(1);
        Assert.Equal([103], answers);
        Assert.Equal(0, UIController.Modals.Count);
    }

    [Fact]
    public void Exp_shards_for_an_ad_close_the_modal_and_call_its_opener()
    {
        Foundation.Singletons.Singleton.Of<Ads.AdsService>().OnAddNewRemoveAd(-1);
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_not_enough_exp_shard, args: (Action)(() => answers.Add(1))));
        host.Click("Take");
        host.RunSeconds(1);
        Assert.Equal([1], answers);
        Assert.Equal(0, UIController.Modals.Count);
        Assert.True(PlayerService.MoneyService.GetMoney(MoneyType.exp_shard).IsGreaterThanZero());

        while (PlayerService.HeroService.Ads.CanWatch)
        {
            PlayerService.HeroService.Ads.CountWatchedAd();
        }

        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_not_enough_exp_shard));
        host.RunSeconds(1);
        host.Click("Sold out");
        host.RunSeconds(0.5);
        Assert.Contains(host.Labels(), static label => label.Text == Text("logic_code_7"));
        Assert.Equal(1, UIController.Modals.Count);
    }

    [Fact]
    public void Exp_shard_modal_offers_the_hero_pack_until_all_heroes_are_sold()
    {
        var shop = PlayerService.ShopService;
        var heroCount = shop.GetPoolHeroInHeroPack().Count;
        for (var soldCount = 1; soldCount <= heroCount; soldCount++)
        {
            OpenModal();
            Assert.True(UIController.Modals.Current!.Find<ShopPackElement>() is { Active: true });
            Assert.True(shop.OnPurchaseShopBundles("bundle_hero"));
            Assert.Equal(soldCount, answers.Count);
            host.RunSeconds(1);
            host.RunUntilEnded(UIService.CloseAllModalsAsync());
        }

        OpenModal();
        Assert.Null(UIController.Modals.Current!.Find<ShopPackElement>());

        void OpenModal() => host.RunUntilEnded(UIService.OpenModalAsync(
            ModalType.modal_not_enough_exp_shard, args: (Action)(() => answers.Add(1))));
    }
}
