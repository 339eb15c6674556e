namespace Roulette;

/// <summary>The wheel with the prizes. It turns under a pointer, and the prize there is highlighted.</summary>
public sealed class SpinWheel : Box
{
    /// <summary>The duration of a spin in seconds, which is that of the sound.</summary>
    private const float SpinTime = 3.93f;

    private const int FullTurnsPerSpin = 5;
    private const float WonPrizeGrowTime = 0.2f;
    private const float Diameter = 806;
    private const float PrizeDistance = Diameter * 0.2756f;
    private const float PrizeSize = Diameter * 0.168f;

    private readonly ItemSpinWheel[] itemSpins;
    private readonly Box wheel;
    private int currentIndex;
    private Tween spin;

    public SpinWheel(IReadOnlyList<ResourceItem> prizes)
    {
        Width = Diameter + 20;
        Height = 1150;
        itemSpins = [.. prizes.Select((prize, index) =>
        {
            var (sin, cos) = MathF.SinCos(index * MathF.Tau / prizes.Count);
            return new ItemSpinWheel(prize, PrizeSize) { Anchor = Anchor.Middle, Offset = new Vector2(sin, -cos) * PrizeDistance };
        })];
        wheel = new Box { Size = Diameter, Anchor = Anchor.Top, Children = [new Picture("roulette/wheel"), .. itemSpins] };
        Children =
        [
            new Picture("roulette/stand") { Width = 760, Anchor = Anchor.Bottom },
            wheel,
            new Picture("roulette/pointer") { Height = 142, Anchor = Anchor.Top, Margin = (0, -56, 0, 0) },
        ];
        itemSpins[0].Select();
    }

    /// <summary>Turns the wheel five times, and on until the prize is under the pointer.</summary>
    public void RotateIndex(int indexSlot, Action onFinished)
    {
        // The sound ticks some forty times, so about as many prizes have to pass the pointer.
        var difference = indexSlot - currentIndex;
        var steps = difference + (itemSpins.Length * (difference > 0 ? FullTurnsPerSpin : FullTurnsPerSpin + 1));
        var startIndex = currentIndex;
        spin = Animate().Run(startIndex, startIndex + steps, SpinTime, TurnTo, Ease.Out).Then(() =>
        {
            itemSpins[indexSlot].Animate().ScaleTo(1.3f, WonPrizeGrowTime, Ease.Out).ScaleTo(1, WonPrizeGrowTime, Ease.Back);
            onFinished();
        });
    }

    /// <summary>Stops the wheel where it is, without calling the callback of <see cref="RotateIndex"/>.</summary>
    public void Stop() => spin.Stop();

    // At position 2.5, the third and the fourth prize are equally far from the pointer.
    private void TurnTo(float position)
    {
        wheel.Rotation = -position * 360 / itemSpins.Length;
        foreach (var item in itemSpins)
        {
            item.Rotation = -wheel.Rotation;
        }

        var index = (int)MathF.Round(position) % itemSpins.Length;
        if (index != currentIndex)
        {
            itemSpins[currentIndex].UnSelect(isPlayAnim: true);
            itemSpins[index].Select();
            currentIndex = index;
        }
    }
}
