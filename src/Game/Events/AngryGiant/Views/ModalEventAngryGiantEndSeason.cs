using EventAngryGiant;

[assembly: ModalView<ModalEventAngryGiantEndSeason>(ModalType.modal_event_angry_end_season, IsQueued = true)]

namespace EventAngryGiant;

/// <summary>The result of a season: the player's position, the new rank and the rewards.</summary>
public sealed class ModalEventAngryGiantEndSeason : Modal
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("up", MakeSampleMessage(2, EventAngryGiantRankType.silver, EventAngryGiantRankType.gold)),
        new("down", MakeSampleMessage(10, EventAngryGiantRankType.silver, EventAngryGiantRankType.bronze)),
        new("nothing", new EventAngryGiantEnterModeMessage { RankNumber = 5 }),
    ];

    public override void DidPopExit() =>
        UIService.OpenModalAsync(ModalType.modal_event_angry_giant, args: [.. Args.Skip(1)]).Forget();

    protected override Node Build()
    {
        var message = (EventAngryGiantEnterModeMessage)Args[0];
        var rewards = new ModuleShowItemRewards();
        rewards.InitData(message.Rewards, isShowPreview: true);
        var promotionKey = message.NewRank > message.OldRank ? LocalizeConstant.LEAGUE_RISE
            : message.NewRank < message.OldRank ? LocalizeConstant.LEAGUE_FALL
            : LocalizeConstant.LEAGUE_STAY;
        return new Box
        {
            Anchor = Anchor.FillWidth,
            Height = Canvas.Height,
            PaletteSwap = Hues.GetPaletteSwap(Hues.AngryGiant),
            Children =
            [
                new RayBackground(Hues.AngryGiant) { Order = -2 },
                new Banner(Text(LocalizeConstant.SEASON_END), Hues.AngryGiant) { Anchor = Anchor.FillTop, Margin = (0, 130, 0, 0) },
                new Column
                {
                    Anchor = Anchor.Middle,
                    Margin = (0, 230, 0, 0),
                    Width = 880,
                    Gap = 34,
                    Align = Anchor.Middle,
                    Children =
                    [
                        new Row
                        {
                            Gap = 40,
                            Align = Anchor.Middle,
                            Children = [MakeHero(message.NewRank >= message.OldRank), MakePositionIcon(message.RankNumber)],
                        },
                        new Label(Text(LocalizeConstant.PLACE_X, message.RankNumber), TextStyle.Title with { Size = 56 }),
                        new Row
                        {
                            Width = 800,
                            Background = "ui/row",
                            Padding = (60, 30, 60, 40),
                            Gap = 60,
                            SpreadsChildren = true,
                            Children =
                            [
                                MakeRankIcon(message.OldRank), new Picture("ui/arrow") { Size = 110 }, MakeRankIcon(message.NewRank),
                            ],
                        },
                        new Label(Text(promotionKey), TextStyle.Message) { Align = TextAlign.Center, Wraps = true },
                        message.Rewards.Count > 0
                            ? rewards
                            : new Label(Text(LocalizeConstant.LEAGUE_NO_REWARD), TextStyle.Message)
                            {
                                Align = TextAlign.Center,
                                Wraps = true,
                            },
                        new BaseButtonUI(ButtonStyle.Green, Text(LocalizeConstant.NEXT_SEASON))
                        {
                            Width = 560,
                            Height = 120,
                            Clicked = () => UIService.CloseModal(this),
                        },
                    ],
                },
            ],
        };
    }

    private static EventAngryGiantEnterModeMessage MakeSampleMessage(
        int position, EventAngryGiantRankType oldRank, EventAngryGiantRankType newRank) =>
        new()
        {
            RankNumber = position, OldRank = oldRank, NewRank = newRank,
            Rewards =
            [
                new ResourceItem(ResourceType.money, (int)MoneyType.candy, 225),
                new ResourceItem(ResourceType.money, (int)MoneyType.gem, 115),
            ],
        };

    private static FigureView MakeHero(bool isHappy)
    {
        var hero = new FigureView(LoadSpriteService.LoadHeroBanner(PlayerService.HeroService.GetHeroUsing()))
        {
            HasShadow = true,
            Width = 340,
            Height = 340,
        };
        if (isHappy)
        {
            hero.Figure?.Play("victory");
        }

        return hero;
    }

    private static Box MakePositionIcon(int position)
    {
        var number = new NumberLabel(TextStyle.Title with { Size = 84 })
        {
            Anchor = Anchor.At(151 / 300f, 135 / 300f),
            Active = position > 3,
        };
        number.Set(position);
        return new Box
        {
            Size = 300,
            Children =
            [
                new Picture(LoadSpriteService.LoadAngryGiantPositionIconBig($"{Math.Min(position, 4)}")) { Anchor = Anchor.Fill },
                number,
            ],
        };
    }

    private static Column MakeRankIcon(EventAngryGiantRankType rank) => new()
    {
        Gap = 8,
        Children =
        [
            new Picture(LoadSpriteService.LoadAngryGiantRankIconBig(rank)) { Size = 190 },
            new Label(Text($"{rank}"), TextStyle.Heading) { Align = TextAlign.Center },
        ],
    };
}
