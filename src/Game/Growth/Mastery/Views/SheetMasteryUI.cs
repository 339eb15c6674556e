using Mastery;
using Notification;
using Player;

[assembly: SheetView<SheetMasteryUI>(SheetType.sheet_mastery)]

namespace UI;

/// <summary>The sheet with the mastery and ascension boards, on which the player spends the points of heroes.</summary>
public sealed class SheetMasteryUI : Sheet
{
    private readonly TabControl boardTabs;

    public SheetMasteryUI()
    {
        var service = PlayerService.MasteryService;
        var mastery = new PointBoardUI(service.Mastery, LocalizeConstant.MASTERY_POINTS_DES, LocalizeConstant.CONFIRM_RESET_MASTERY);
        var ascension = new PointBoardUI(
            service.Ascension, LocalizeConstant.MASTERY_HIGH_POINTS_DES, LocalizeConstant.CONFIRM_RESET_ASCENSION);
        boardTabs = new TabControl(
            new TabPage(Text(LocalizeConstant.FEATURE_NAME_MASTERY), mastery)
            {
                Notification = NotificationType.mastery_normal,
                Opened = mastery.Open,
            },
            new TabPage(Text(LocalizeConstant.MASTERY_HIGH), ascension)
            {
                Notification = NotificationType.mastery_ascension,
                LockReason = static () => MasteryService.IsAscensionUnlocked ? "" : Text(LocalizeConstant.MASTERY_HIGH_CLOSED),
                Opened = ascension.Open,
            });
    }

    public override IReadOnlyList<Sample> Samples =>
    [
        new("new"),
        new("begun") { Prepare = static () => LearnNodes(60) },
        new("far") { Prepare = static () => LearnNodes(3000) },
    ];

    public override void WillEnter(object[] args) => boardTabs.Open(0);

    protected override Node Build() => boardTabs;

    private static void LearnNodes(int points)
    {
        PlayerService.HeroService.CheatLevelHero(HeroConstant.HERO_DEFAULT, Math.Min(points, HeroConstant.HERO_LEVEL_MAX));
        foreach (var board in new[] { PlayerService.MasteryService.Mastery, PlayerService.MasteryService.Ascension })
        {
            board.OnEarnNewPoint(points);
            foreach (var node in board.NodeBoard.Nodes)
            {
                for (var i = 0; i < 30 - node.Id; i++)
                {
                    board.Learn(node.Id);
                }
            }
        }
    }
}
