using Gacha;
using GachaChest;
using SkiaSharp;
using Tutorial;

[assembly: SheetView<SheetSummon>(SheetType.sheet_summon)]

namespace Gacha;

/// <summary>The sheet of the gacha, where the player summons gear, skills and pets.</summary>
public sealed class SheetSummon : Sheet
{
    private const double HandDuration = 3;
    private const int FirstSummonQuest = 4;

    private readonly GachaElementViewUI[] gachaElements =
    [
        new(GachaType.gear, new SKColor(0xFF37C1FF)),
        new(GachaType.skill, new SKColor(0xFFAD4BFF)),
        new(GachaType.pet, new SKColor(0xFF86DE2A)),
    ];

    private Coroutine handHiding;
    private bool isInitialized;
    private GachaElementViewUI? tutorialElement;

    public override IReadOnlyList<Sample> Samples =>
    [
        new("first day") { Prepare = static () => PlayerService.QuestService.CheatMainQuest(FirstSummonQuest) },
        new("weeks later") { Prepare = () => GachaSamples.PrepareGacha(7, 6, 5) },
        new("at the end") { Prepare = () => GachaSamples.PrepareGacha(10, 10, 10) },
    ];

    public override void WillEnter(object[] args)
    {
        ReloadData();
        if (isInitialized && tutorialElement is null && args is [int kind] && Find((GachaType)kind) is { } element)
        {
            PointAt(element);
            handHiding.Stop();
            handHiding = After(HandDuration, HideTutorialHand, realTime: true);
        }

        isInitialized = true;
        UIService.ShowResult(Singleton.Of<GachaChestService>().OpenKnownChests());
    }

    /// <summary>
    /// Points the tutorial hand at the buttons for a kind of items until <see cref="HideTutorialHand"/> is called. Opening
    /// the sheet for another kind doesn't move the hand meanwhile.
    /// </summary>
    public void ExecuteTutorial(GachaType gachaType)
    {
        handHiding.Stop();
        tutorialElement = Find(gachaType);
        UpdateHand();
    }

    public void HideTutorialHand()
    {
        tutorialElement = null;
        TutorialHand.Hide(this);
    }

    protected override Node Build() => new Column { Gap = 14, SpreadsChildren = true, Padding = (0, 0, 0, 52), Children = gachaElements };

    protected override void Created()
    {
        PlayerService.GachaService.IsShowReward = false;
        WorldMessenger.Sub<NewDayMessage>(ReloadData, SubscriberPriority.DerivedValues).AddTo(this);
        WorldMessenger.Sub<GachaMessage>(ReloadData).AddTo(this);
    }

    private GachaElementViewUI? Find(GachaType gachaType) =>
        Array.Find(gachaElements, element => element.GachaType == gachaType);

    private void PointAt(GachaElementViewUI element) =>
        TutorialHand.PointAt(this, element.TutorialTarget, TutorialHandDirection.left_up, afterFrames: 2);

    // Points the tutorial hand anew, as the player may no longer be able to pay for the same batch.
    private void UpdateHand()
    {
        if (tutorialElement is not null)
        {
            PointAt(tutorialElement);
        }
    }

    private void ReloadData()
    {
        Array.ForEach(gachaElements, static element => element.ReloadData());
        UpdateHand();
    }
}
