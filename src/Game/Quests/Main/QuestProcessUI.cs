using QuestBase;

namespace Quest;

/// <summary>The progress of a quest: a bar with a number on it or beside it.</summary>
public sealed class QuestProcessUI : Row
{
    private readonly ProgressBar fillImage;
    private readonly NumberLabel progressLabel;

    /// <param name="height">The height of the bar.</param>
    /// <param name="isNumberBeside">Whether the number stands beside a thin bar.</param>
    public QuestProcessUI(float height, bool isNumberBeside = false)
    {
        Gap = 14;
        fillImage = new ProgressBar { Height = height, Grow = 1 };
        progressLabel = new NumberLabel(isNumberBeside
            ? TextStyle.Row with { Size = 26, Color = Palette.Secondary }
            : TextStyle.Row with { Size = height * 0.72f, Outline = 0.14f });
        Children = [fillImage];
        (isNumberBeside ? this : (Node)fillImage).Add(progressLabel);
    }

    public void SetData(PlayerQuestBase playerQuest)
    {
        var requiredNumber = playerQuest.BaseQuest?.QuestData.RequireNumber ?? 1;
        fillImage.Value = (float)playerQuest.QuestProgress / requiredNumber;
        fillImage.Style = playerQuest.QuestState == QuestState.done ? BarStyle.Blue : BarStyle.Green;
        progressLabel.Set(playerQuest.QuestProgress, requiredNumber);
    }
}
