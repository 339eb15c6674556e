using Artifact.Message;
using Treasures;
using Tutorial;

[assembly: ModalView<Artifact.ModalArtifactMain>(ModalType.modal_artifact_main)]

namespace Artifact;

/// <summary>The modal with the player's artifacts, sorted by kind.</summary>
public sealed class ModalArtifactMain : Modal
{
    private readonly TreasureOverview overview = new(Artifacts.Artifacts, columns: 6, cardSize: 126) { Grow = 1 };
    private bool isTutorial;

    public override IReadOnlyList<Sample> Samples =>
    [
        new("closed"),
        new("first") { Prepare = static () => PrepareLandsAndSoul(3) },
        new("some")
        {
            Prepare = static () =>
            {
                PrepareLandsAndSoul(3);
                Artifacts.OnBuyArtifact(101);
                Artifacts.Artifacts.Equip(101);
                Artifacts.OnBuyArtifact(103);
            },
        },
        new("all") { Prepare = static () => { PrepareLandsAndSoul(100); Artifacts.CheatAll(); Artifacts.Artifacts.CheatLevel(100); } },
    ];

    private static ArtifactService Artifacts => PlayerService.ArtifactService;

    public override void Initialize(object[] args) => overview.Select((int)ArtifactType.hephaestus);

    /// <summary>
    /// Points the tutorial hand at the buy button or an unlocked kind of artifacts until an artifact was bought or
    /// raised.
    /// </summary>
    public void ExecuteTutorial()
    {
        isTutorial = true;
        if (overview.IsSelectedKindUnlocked)
        {
            TutorialHand.PointAt(this, overview.BuyButton, TutorialHandDirection.right_down, afterFrames: 2);
        }
        else if (overview.FirstUnlockedKind is { } kind)
        {
            TutorialHand.PointAt(this, kind, TutorialHandDirection.right_up, afterFrames: 2);
        }
    }

    public void EndTutorial()
    {
        isTutorial = false;
        TutorialHand.Hide(this);
    }

    protected override Node Build()
    {
        overview.Selected = () =>
        {
            if (isTutorial)
            {
                ExecuteTutorial();
            }
        };
        return new ModalPanel(Text("feature_name_artifact"))
        {
            Hue = Hues.Artifacts,
            TitleIcon = "icon_expedition/artifact",
            HasCloseButton = true,
            Anchor = Anchor.FillHeight,
            Margin = (0, 180),
            MaxHeight = 2060,
            Children = [new CurrencyMoneyIconUI(MoneyType.soul) { Anchor = Anchor.Left }, overview],
        };
    }

    protected override void Created()
    {
        WorldMessenger.Sub<ArtifactUnlockMessage>(EndTutorial).AddTo(this);
        WorldMessenger.Sub<ArtifactEnhanceMessage>(EndTutorial).AddTo(this);
        WorldMessenger.Sub<ArtifactEquippedMessage>(overview.Reload).AddTo(this);
    }

    private static void PrepareLandsAndSoul(int level)
    {
        PlayerService.WorldLandService.CheatUnlockAllLand(0);
        for (var land = 1; land <= (level > 3 ? 12 : 3); land++)
        {
            PlayerService.WorldLandService.GetPlayerLand(land)!.Level = level;
        }

        PlayerService.MoneyService.SetMoney(MoneyType.soul, new BigNumber(UnitType.A, 16.4));
    }
}
