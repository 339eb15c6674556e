using Gameplay.Dungeon;
using Player;

[assembly: ModalView<ModalDungeonRingSelectHero>(ModalType.modal_dungeon_ring_select_hero)]

namespace UI;

/// <summary>Lets the player select supporting heroes. Their points decide with which bonuses the ring begins.</summary>
/// <remarks>Its argument says whether the floors are won without a fight.</remarks>
public sealed class ModalDungeonRingSelectHero : Modal
{
    private const int Columns = 4;
    private const float CardSize = 196;

    private readonly DungeonRingSelectHeroSlotUI[] slots =
        [.. Enumerable.Range(0, DungeonRingConstant.HERO_NUMBER).Select(static _ => new DungeonRingSelectHeroSlotUI { Grow = 1 })];

    private readonly DungeonRingPointProcessUI processUI = new();
    private readonly Label heroOwnedText = new(TextStyle.Heading with { Color = Palette.Gold });
    private readonly Dictionary<int, ItemCard> heroSelectItems = [];
    private readonly List<int> selectedHeroIds = [.. Dungeons.GetDungeonRingHeroSelectedIds()];

    public override IReadOnlyList<Sample> Samples =>
    [
        new("first hero", false),
        new("all heroes", false)
        {
            Prepare = static () =>
            {
                foreach (var hero in PlayerService.HeroService.HeroConfigData.GetAllHeroesDetails())
                {
                    PlayerService.HeroService.OnEarnNewHero(hero.Id);
                }
            },
        },
    ];

    private static DungeonService Dungeons => PlayerService.DungeonService;

    private static HeroService Heroes => PlayerService.HeroService;

    public override void Initialize(object[] args) => ShowData();

    protected override Node Build()
    {
        foreach (var (i, slot) in slots.Index())
        {
            slot.Clicked = () =>
            {
                if (i < selectedHeroIds.Count)
                {
                    OnSelectHero(selectedHeroIds[i]);
                }
            };
        }

        return new ModalPanel(Text(LocalizeConstant.RING_DUNGEON_SELECT_HERO))
        {
            Hue = Hues.Forge,
            HasCloseButton = true,
            Padding = (ModalPanel.SidePadding, 100, ModalPanel.SidePadding, ModalPanel.BottomPadding),
            Children =
            [
                new Row { Gap = 14, Align = Anchor.Fill, Height = 288, Children = slots },
                processUI,
                heroOwnedText,
                new Grid { Columns = Columns, RowGap = 18, Children = [.. LoadHeroes()] },
                new MainButton(ButtonStyle.Green, Text(LocalizeConstant.ENTER))
                {
                    Width = 540,
                    Anchor = Anchor.Top,
                    Margin = (0, 14, 0, 0),
                    Clicked = OnClickEnter,
                },
            ],
        };
    }

    private IEnumerable<ItemCard> LoadHeroes()
    {
        foreach (var hero in Heroes.HeroConfigData.GetAllHeroesDetails())
        {
            var id = hero.Id;
            var item = new ItemCard(CardSize) { Clicked = () => OnSelectHero(id) };
            item.SetData(ResourceType.hero, id);
            item.IsLocked = !Heroes.IsHeroOwned(id);
            if (!item.IsLocked)
            {
                item.Amount.Style = item.Amount.Style with { Color = Palette.Gold };
                item.Amount.Set($"+{Dungeons.GetRingDungeonHeroPoint(id)}");
                item.SetLevel(Heroes.GetHeroLevel(id));
            }

            heroSelectItems[id] = item;
            yield return item;
        }
    }

    private void OnSelectHero(int heroId)
    {
        if (!Heroes.IsHeroOwned(heroId))
        {
            UIService.ShowToastNotification(Text(LocalizeConstant.UNOWNED));
            return;
        }

        if (!selectedHeroIds.Remove(heroId))
        {
            if (selectedHeroIds.Count == slots.Length)
            {
                UIService.ShowToastNotification(Text(LocalizeConstant.DUNGEON_RING_SELECT_HERO_FULL_SLOT));
                return;
            }

            selectedHeroIds.Add(heroId);
        }

        Dungeons.OnDungeonRingSelectHeroes(selectedHeroIds);
        ShowData();
    }

    private void ShowData()
    {
        foreach (var (i, slot) in slots.Index())
        {
            slot.SetData(i < selectedHeroIds.Count ? selectedHeroIds[i] : null);
        }

        foreach (var (id, item) in heroSelectItems)
        {
            item.IsTicked = item.IsChosen = selectedHeroIds.Contains(id);
        }

        heroOwnedText.Text = Text(LocalizeConstant.HERO_SELECTED, $"{selectedHeroIds.Count}/{slots.Length}");
        processUI.SetData(selectedHeroIds.Sum(Dungeons.GetRingDungeonHeroPoint));
    }

    private void OnClickEnter()
    {
        if (UIService.ShowResult(Dungeons.CheckRingDungeonEntry()))
        {
            UIService.LeaveBattle(Enter);
        }
    }

    private void Enter()
    {
        if (UIService.ShowResult(
            Dungeons.OnEnterRingDungeon(selectedHeroIds.Sum(Dungeons.GetRingDungeonHeroPoint), isSweep: Args is [true])))
        {
            SheetDungeonRingUI.Open();
        }
    }
}
