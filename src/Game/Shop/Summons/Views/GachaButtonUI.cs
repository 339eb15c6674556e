namespace Gacha;

/// <summary>Summons a batch for its price. It always knows whether the player can pay.</summary>
public sealed class GachaButtonUI : SpentButtonUI
{
    private readonly GachaBatch batch;
    private readonly bool goesOn;

    /// <param name="batch">What it summons.</param>
    /// <param name="look">Its colour.</param>
    /// <param name="textSize">How large its words are.</param>
    /// <param name="text">What it says if it summons again and again, and not how much.</param>
    public GachaButtonUI(GachaBatch batch, ButtonLook look, float textSize, string? text = null)
        : base(batch.MoneyType, text ?? Text(LocalizeConstant.SUMMON, batch.NumberOfGacha), look)
    {
        this.batch = batch;
        goesOn = text is not null;
        StackedSize = textSize;
        Grow = 1;
    }

    /// <summary>Summons and reports it. What is refused is told to the player and gives none.</summary>
    public static IReadOnlyList<ResourceItem>? Summon(
        GachaType type, Func<GachaType, ResultCodeWithRewards> summon, Action<string> report)
    {
        var result = summon(type);
        if (result.LogicCode != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(result.LogicCode);
            return null;
        }

        report(type.ToString());
        return result.Rewards;
    }

    protected override void Created() => WorldMessenger.Sub<MoneyType>(changed =>
    {
        if (changed == batch.MoneyType)
        {
            ReloadData();
        }
    }).AddTo(this);

    protected override void Enabled() => ReloadData();

    private void ReloadData() => SetData(
        goesOn ? Text(LocalizeConstant.PRICE_EACH, batch.Price) : $"{batch.Price}", PlayerService.GachaService.CanGacha(batch));
}
