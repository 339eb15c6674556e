using Ads;
using Authentication;
using Character;
using Gameplay;
using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using Player;
using PubSub.Scope;
using Settings;
using Settings.Message;
using UI.Model;

[assembly: ModalView<ModalMyInfo>(ModalType.modal_my_info)]

namespace Settings;

/// <summary>Shows the player's name and progress.</summary>
public sealed class ModalMyInfo : Modal
{
    private readonly Label nameLabel = new(TextStyle.Title);
    private readonly NumberLabel totalLevelLabel = new(TextStyle.Title with { Size = 36 });
    private readonly Label stageLabel = new(TextStyle.Heading);

    public override IReadOnlyList<Sample> Samples =>
    [
        new("new player") { Prepare = static () => PrepareSample("Player_1798163508", 0, 10101) },
        new("rich") { Prepare = static () => PrepareSample("Rowan", 30, 10307) },
        new("long name") { Prepare = static () => PrepareSample("WWWWWWWWWWWW", -1, 120910) },
    ];

    private static HeroService Heroes => PlayerService.HeroService;

    public override void Initialize(object[] args)
    {
        WorldMessenger.Sub<RenameMessage>(LoadName).AddTo(this);
        LoadName();

        // The battle continues behind this modal, so the stage can change while it is open.
        WorldMessenger.Sub<CampaignScope, CampaignStageChange>(LoadStage).AddTo(this);
        LoadStage();
    }

    protected override Node Build() => new ModalPanel(Text(LocalizeConstant.MY_JOURNEY))
    {
        HasCloseButton = true,
        Padding = (ModalPanel.SidePadding, 92, ModalPanel.SidePadding, 56),
        Gap = 8,
        Children =
        [
            MakeHeader(),
            MakeRow("icon_menu/skull", LocalizeConstant.STAGE, stageLabel),
            MakeTextRow("icon_menu/hero", "feature_name_change_hero", $"{Heroes.GetHeroOwnedCount()}/{Heroes.GetMaxHeroCount()}"),
            MakeTextRow("icon_relic/r1_101", "feature_name_relic", PlayerService.RelicService.GetRelicDiscovered()),
            MakeTextRow("icon_expedition/tower", LocalizeConstant.TOWER_FLOOR, $"{PlayerService.MiniGameService.GetFloor()}"),
            MakeTextRow("icon_currency/dungeon_trait_key", "feature_name_trait_dungeon",
                Text(LocalizeConstant.LV_X, PlayerService.DungeonService.GetCurrentDungeonLevel(GameplayMode.trait_dungeon))),
            MakeRemoveAdsRow(),
        ],
    };

    private static Row MakeTextRow(string icon, string name, string value) =>
        MakeRow(icon, name, new Label(value, TextStyle.Heading));

    private static Row MakeRemoveAdsRow()
    {
        var row = MakeRow("icon_menu/ad", LocalizeConstant.NO_ADS);
        row.Add(new RemoveAdUI(row));
        return row;
    }

    private static Row MakeRow(string icon, string name, params Node[] values) => new()
    {
        Background = "ui/row",
        Height = 104,
        Padding = (14, 0, 28, 5),
        Gap = 22,
        Children =
        [
            new Box { Size = 84, Background = "ui/well", Children = [new Picture(icon) { Size = 66, Anchor = Anchor.Middle }] },
            new Label(Text(name), TextStyle.Heading) { Grow = 1 },
            .. values,
        ],
    };

    private Row MakeHeader()
    {
        var hero = new HeroBanner { Width = 300, Height = 330 };
        hero.ShowHeroBanner(Heroes.GetHeroUsing());
        var levels = new Row
        {
            Gap = 14,
            Children = [new Label(Text(LocalizeConstant.HERO_LEVELS), TextStyle.Secondary), totalLevelLabel],
        };
        var renameButton = new BaseButtonUI(ButtonStyle.Blue)
        {
            Size = 92,
            Padding = (14, 10, 14, 18),
            Clicked = static () => UIService.OpenModalAsync(ModalType.modal_rename).Forget(),
            Children = [new Picture("icon_menu/edit")],
        };
        var powerButton = new BaseButtonUI
        {
            Background = "ui/well",
            Height = 84,
            Padding = (18, 0, 22, 0),
            Clicked = PowerUI.Explain,
            Children = [new PowerUI(42) { Grow = 1 }, new Label(Text(LocalizeConstant.POWER), TextStyle.Secondary)],
        };
        return new Row
        {
            Gap = 32,
            Margin = (0, 0, 0, 32),
            Children =
            [
                hero,
                new Column
                {
                    Grow = 1,
                    Gap = 10,
                    Children =
                    [
                        new Row
                        {
                            Gap = 24,
                            Margin = (0, 30, 0, 0),
                            Children = [new Column { Grow = 1, Children = [nameLabel, levels] }, renameButton],
                        },
                        powerButton,
                    ],
                },
            ],
        };
    }

    private static void PrepareSample(string name, int daysWithoutAds, int stage)
    {
        Singleton.Of<PlayerSaveLoadService>().AuthCollection.SaveData(new PlayerAuthCollection { PlayerName = name });
        Singleton.Of<AdsService>().OnAddNewRemoveAd(daysWithoutAds);
        PlayerService.CampaignService.CheatState(stage);
        PlayerService.PlayerStatsService.CheatStatLevel(StatType.attack, stage - 10100);
    }

    private void LoadName()
    {
        nameLabel.Text = PlayerService.PlayerAuthService.GetPlayerName();
        totalLevelLabel.Set(Heroes.GetTotalHeroLevel());
    }

    private void LoadStage() =>
        stageLabel.Text = CampaignHelper.GetLocalizeStage(PlayerService.CampaignService.GetCurrentStage());
}
