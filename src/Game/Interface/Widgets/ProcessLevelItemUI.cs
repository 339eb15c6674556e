using System.Globalization;

namespace UI;

/// <summary>A progress bar to the next level. It is golden when the player has enough for it.</summary>
public class ProcessLevelItemUI(float height = 30) : ProcessUI(height), ISampled
{
    /// <summary>Whether the bar is always golden, as that of a hero's experience is.</summary>
    public bool IsAlwaysGolden { get; init; }

    /// <summary>Whether large numbers are written with letters, as prices are.</summary>
    public bool AbbreviatesNumbers { get; init; }

    public static Node MakeSample()
    {
        var heroBar = new ProcessLevelDetailUI();
        heroBar.SetData(42, 310, 500, isMaxLevel: false);
        var cards = new Row { Gap = 16 };
        foreach (var (copies, needed, isMax) in new[] { (3, 5, false), (4, 4, false), (1234567, 2000000, false), (0, 0, true) })
        {
            cards.Add(new ProcessLevelItemUI { Grow = 1 }).SetData(copies, needed, isMax);
        }

        return new Column { Gap = 16, Children = [heroBar, cards] };
    }

    /// <param name="currentProcess">How much the player has.</param>
    /// <param name="maxProcess">How much is needed for the next level, or infinity if there is no limit.</param>
    /// <param name="isMaxLevel">Whether there is no next level.</param>
    public void SetData(float currentProcess, float maxProcess, bool isMaxLevel)
    {
        if (isMaxLevel)
        {
            Process.Set(Text(LocalizeConstant.MAX));
        }
        else if (float.IsPositiveInfinity(maxProcess))
        {
            Process.Set($"{currentProcess:0.##}/{LocalizeConstant.INFINITY_STRING_ICON}");
        }
        else if (AbbreviatesNumbers)
        {
            Process.Set(
                $"{new BigNumber(UnitType.normal, currentProcess).RoundDown()}/{new BigNumber(UnitType.normal, maxProcess).RoundUp()}");
        }
        else
        {
            Span<char> text = stackalloc char[32];
            text.TryWrite(CultureInfo.CurrentCulture, $"{currentProcess:0.##}/{maxProcess:0.##}", out var length);
            Process.Set(text[..length]);
        }

        var isFull = isMaxLevel || currentProcess >= maxProcess;
        Style = IsAlwaysGolden || isFull ? BarStyle.Gold : BarStyle.Blue;
        FillTo(isFull ? 1 : currentProcess / maxProcess);
    }
}
