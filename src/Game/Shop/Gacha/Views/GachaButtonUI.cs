namespace Gacha;

/// <summary>The button that summons a batch for its price. It looks different while the player can't pay.</summary>
public sealed class GachaButtonUI : SpentButtonUI
{
    private readonly GachaBatch batch;
    private readonly bool isAutoSummon;

    /// <param name="batch">The batch that it summons.</param>
    /// <param name="style">The colour of the button.</param>
    /// <param name="textSize">The size of the text.</param>
    /// <param name="text">The text for repeated summons. By default, it is the number of items in the batch.</param>
    public GachaButtonUI(GachaBatch batch, ButtonStyle style, float textSize, string? text = null)
        : base(batch.MoneyType, text ?? Text(LocalizeConstant.SUMMON, batch.NumberOfGacha), style)
    {
        this.batch = batch;
        isAutoSummon = text is not null;
        StackedFontSize = textSize;
        Grow = 1;
    }

    /// <summary>
    /// Summons a batch, reports that and returns the items. If the summon is refused, shows the reason and returns null.
    /// </summary>
    public static IReadOnlyList<ResourceItem>? Summon(
        GachaType type, Func<GachaType, ResultCodeWithRewards> summon, Action<string> reportClick)
    {
        var result = summon(type);
        if (result.LogicCode != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(result.LogicCode);
            return null;
        }

        reportClick(type.ToString());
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
        isAutoSummon ? Text(LocalizeConstant.PRICE_EACH, batch.Price) : $"{batch.Price}", PlayerService.GachaService.CanGacha(batch));
}
