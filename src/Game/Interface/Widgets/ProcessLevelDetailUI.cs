/*
 * Shows a level beside a bar whose text, fill and limits ProcessLevelItemUI works out; SetData
 * passes both their values.
 */
using System.Globalization;

namespace UI;

/// <summary>A level, and a progress bar to the next one.</summary>
public class ProcessLevelDetailUI : Row
{
    private readonly Label level = new(TextStyle.Strong);
    /// <summary>
    /// Glides animates only while the bar is enabled; before that, a new value shows at once.
    /// </summary>
    private readonly ProcessLevelItemUI processLevel = new(36) { Grow = 1, IsAlwaysGolden = true, Glides = true };

    public ProcessLevelDetailUI()
    {
        Gap = 18;
        Children = [level, processLevel];
    }

    public void SetData(int currentLevel, float currentProcess, float maxProcess, bool isMaxLevel, bool haveLevelText = true)
    {
        level.Text = haveLevelText
            ? Text(LocalizeConstant.LV_X, currentLevel)
            : currentLevel.ToString(CultureInfo.InvariantCulture);
        // 310 of 500 fills 0.62; at the maximum level both numbers are ignored and the bar is
        // full.
        processLevel.SetData(currentProcess, maxProcess, isMaxLevel);
    }
}
