using System.Xml.Linq;

namespace Engine;

/// <summary>Turns an effect that is drawn in stages into motions of its parts: start, loop and end.</summary>
internal static class Stages
{
    private const float Afterglow = 0.05f;

    /// <summary>The name of the part, and of the event, of a stage; the first is 1.</summary>
    public static string Name(int stage) => $"stage{stage}";

    /// <summary>The motions of a drawing whose groups have data-frame and data-time. Others have none.</summary>
    public static IEnumerable<MotionSheet.Score> Read(Drawing drawing)
    {
        var times = drawing.Root.Elements().Where(IsStage)
            .Select(static stage => Drawing.Numbers((string?)stage.Attribute("data-time")) is [var time, ..] ? time : 0.1f)
            .ToArray();
        if (times.Length == 0)
        {
            yield break;
        }

        // What does not repeat is all start.
        var (first, last) = Drawing.Numbers(drawing["loop"]) is [var from, var to] ? ((int)from, (int)to)
            : (times.Length + 1, times.Length);
        if (first > 1)
        {
            yield return Make("start", times, 1, first - 1, false);
        }

        if (first <= last)
        {
            yield return Make("loop", times, first, last, true);
        }

        if (last < times.Length)
        {
            yield return Make("end", times, last + 1, times.Length, false);
        }
    }

    public static bool IsStage(XElement element) => element.Attribute("data-frame") is not null;

    private static MotionSheet.Score Make(string name, float[] times, int first, int last, bool loops)
    {
        var length = times[(first - 1)..last].Sum();
        var score = new MotionSheet.Score(name, length) { Loops = loops, Mix = 0 };
        var start = 0f;
        for (var stage = 1; stage <= times.Length; stage++)
        {
            if (stage < first || stage > last)
            {
                score.Lines.Add((Name(stage), Channel.Alpha, new Keys([0], [0], [Ease.Linear], 0)));
                continue;
            }

            var end = start + times[stage - 1];
            score.Events.Add(new MotionEvent(start, Name(stage)));
            score.Lines.Add((Name(stage), Channel.Alpha, Shown(start, end, !loops && stage == times.Length)));
            if (!loops)
            {
                // A little growth joins the stages to one movement.
                var keys = new Keys([start, end], [stage == 1 ? 0.7f : 0.95f, 1.04f], [Ease.Linear, Ease.Out], 0);
                score.Lines.Add((Name(stage), Channel.Sx, keys));
                score.Lines.Add((Name(stage), Channel.Sy, keys));
            }

            start = end;
        }

        return score;
    }

    // Visible from its start to its end, and for a moment behind the next; the last of all fades away.
    private static Keys Shown(float start, float end, bool fades) => new(
        [0, start, start, fades ? (start + end) / 2 : end, fades ? end : end + Afterglow],
        [0, 0, 1, 1, 0],
        [Ease.Linear, Ease.Linear, Ease.Linear, Ease.Linear, Ease.Linear], 0);
}
