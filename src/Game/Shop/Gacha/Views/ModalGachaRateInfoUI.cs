/*
 * Pages through the table of chances, one summon level at a time. Build makes one row per rarity
 * and wires the arrows, Initialize picks the level to start on, and from then on ShowLevel changes
 * what is shown and keeps the position in currentLevelIndex. Build has to run before Initialize:
 * rows is empty until then, so ShowLevel would fill in no rates.
 */
using Gacha;

[assembly: ModalView<ModalGachaRateInfoUI>(ModalType.modal_gacha_rate_info)]

namespace Gacha;

/// <summary>Shows the chance of each rarity on each summon level, from the same table by which items are drawn.</summary>
public sealed class ModalGachaRateInfoUI : Modal
{
    private readonly IReadOnlyList<GachaRateConfig> rateConfigs = PlayerService.GachaService.GachaConfigData.GetGachaRateConfigs();
    private readonly Label levelText = new(TextStyle.Title) { Align = TextAlign.Center, Anchor = Anchor.Middle };
    private readonly BaseButtonUI backBtn = MakeArrowButton("icon_menu/back");
    private readonly BaseButtonUI nextBtn = MakeArrowButton("icon_menu/next");
    private GachaRateRowUI[] rows = [];
    private int currentLevelIndex;

    public override IReadOnlyList<Sample> Samples => [new("first", 1), new("between", 7), new("last", rateConfigs.Count)];

    /// <summary>
    /// Levels count from 1 and indexes from 0, so level 7 opens index 6. Without a level, the first
    /// one is shown.
    /// </summary>
    public override void Initialize(object[] args) => ShowLevel(args is [int level] ? level - 1 : 0);

    protected override Node Build()
    {
        backBtn.Clicked = () => ShowLevel(currentLevelIndex - 1);
        nextBtn.Clicked = () => ShowLevel(currentLevelIndex + 1);
        // The first level decides the number and order of the rows. ShowLevel fills them by
        // position, so each level must list the same rarities in the same order.
        rows = [.. rateConfigs[0].RateRarityConfigs.Select(static row => new GachaRateRowUI(row.Rarity))];
        return new ModalPanel(Text(LocalizeConstant.GACHA_CHANCES))
        {
            Hue = Hues.Shop,
            TitleIcon = "icon_gacha_chest/summon",
            HasCloseButton = true,
            Padding = (ModalPanel.SidePadding, 104, ModalPanel.SidePadding, 44),
            Gap = 12,
            Children =
            [
                new Row
                {
                    Gap = 20,
                    Margin = (0, 0, 0, 14),
                    Children =
                    [
                        backBtn,
                        new Box
                        {
                            Grow = 1,
                            Height = 108,
                            Background = "ui/well",
                            Children = [levelText],
                        },
                        nextBtn,
                    ],
                },
                .. rows,
            ],
        };
    }

    private static BaseButtonUI MakeArrowButton(string icon) => new(ButtonStyle.Blue)
    {
        Width = 140,
        Height = 108,
        Children = [new Picture(icon) { Size = 60 }],
    };

    private void ShowLevel(int levelIndex)
    {
        // Keeps a level outside the table at its nearest end: level 0 gives index -1, which
        // becomes 0. An empty table fails earlier, at rateConfigs[0] in Build.
        currentLevelIndex = Math.Clamp(levelIndex, 0, rateConfigs.Count - 1);
        // With 10 levels, index 0 hides the back arrow and index 9 the next one.
        backBtn.Visible = currentLevelIndex > 0;
        nextBtn.Visible = currentLevelIndex < rateConfigs.Count - 1;
        var config = rateConfigs[currentLevelIndex];
        levelText.Text = Text(LocalizeConstant.LEVEL_X, config.SummonLevel);
        for (var i = 0; i < rows.Length; i++)
        {
            rows[i].UpdateRate(config.RateRarityConfigs[i].Rate);
        }
    }
}
