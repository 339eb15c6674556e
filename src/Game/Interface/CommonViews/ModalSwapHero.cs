using Player;

[assembly: ModalView<ModalSwapHero>(ModalType.modal_swap_hero)]

namespace UI;

/// <summary>Lets the player choose a hero from a list, in place of the one chosen before.</summary>
public sealed class ModalSwapHero : Modal
{
    private readonly List<HeroChangeHeroItem> allItems = [];
    private readonly HeroBanner heroBanner = new() { Height = 465, FigureScale = 1.14f };
    private readonly Label heroNameTxt = new(TextStyle.Title) { Align = TextAlign.Center };
    private readonly Label giftHint = new(TextStyle.Secondary) { Align = TextAlign.Center, Wraps = true };
    private readonly MainButton swapHeroBtn = new(ButtonStyle.Green, Text(LocalizeConstant.CHOOSE))
    {
        Width = 536,
        Anchor = Anchor.Middle,
    };

    private int currentHeroId;
    private int chosenHeroId = -1;

    public override IReadOnlyList<Sample> Samples =>
    [
        new("eight heroes", new ModalSwapHeroData(101, [.. Enumerable.Range(101, 8)], static _ => { })),
        new("a gift hero", new ModalSwapHeroData(105, [104, 105, 106], static _ => { })),
        new("none chosen", new ModalSwapHeroData(0, [109, 110], static _ => { })),
    ];

    protected override Node Build()
    {
        var data = (ModalSwapHeroData)Args[0];
        currentHeroId = data.HeroSelected;
        foreach (var id in data.PoolHeroes)
        {
            if (PlayerService.HeroService.HeroConfigData.TryGetHeroDetailConfigCsv(id, out _))
            {
                // These items show no locks, because all heroes in this list can be chosen.
                var heroCard = new HeroChangeHeroItem();
                heroCard.InitData(id, OnSelectAction);
                heroCard.SetEquipped(currentHeroId);
                allItems.Add(heroCard);
            }
        }

        OnSelectAction(currentHeroId >= 1 ? currentHeroId : data.PoolHeroes.FirstOrDefault());
        swapHeroBtn.Clicked = () => OnClickSwapHero(data.CallbackSwap).Forget();
        return new ModalPanel(Text(LocalizeConstant.CHOOSE_HERO))
        {
            HasCloseButton = true,
            Children =
            [
                heroBanner,
                heroNameTxt,
                giftHint,
                new Row { Wraps = true, Gap = 22, Align = Anchor.Top, Margin = (0, 0, 0, 20), Children = allItems },
                swapHeroBtn,
            ],
        };
    }

    private void OnSelectAction(int heroId)
    {
        chosenHeroId = heroId;
        swapHeroBtn.SetInteractable(heroId > 0 && heroId != currentHeroId);
        allItems.ForEach(item => item.SelectItem(heroId));
        heroNameTxt.Text = heroBanner.ShowHeroBanner(heroId) ? TextOf(LocalizeConstant.HERO_NAME_X, heroId) : "";

        // Tells the player if the game gives this hero as a gift, too, so that choosing him would be a waste.
        giftHint.Text = PlayerService.HeroService.HeroConfigData.TryGetHeroDetailConfigCsv(heroId, out var hero) &&
            HeroSource.Find(hero.UnlockCondition) is { IsGift: true } source ? Text(source.HintKey) : "";
    }

    private async Task OnClickSwapHero(Action<int> callbackSwap)
    {
        await UIService.CloseModalAsync(this);
        callbackSwap(chosenHeroId);
    }
}
