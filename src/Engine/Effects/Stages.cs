using System.Xml.Linq;

namespace Engine;

/// <summary>Turns an effect that is drawn in stages into motions of its parts: start, loop and end.</summary>
internal static class Stages
{
    private const float Afterglow = 0.05f;

    /// <summary>The name of the part, and of the event, of a stage; the first is 1.</summary>
    public static string Name(int stage) => $"stage{stage}";

    public static bool IsStage(XElement element) => element.Attribute("data-frame") is not null;

    /// <summary>The motions of a drawing whose groups have data-frame and data-time. Others have none.</summary>
    public static IEnumerable<MotionFile.MotionDefinition> Read(Drawing drawing)
    {
        Stage[] stages = [.. drawing.Root.Elements().Where(IsStage).Select(Read)];
        if (stages.Length == 0)
        {
            yield break;
        }

        // Without a loop, all stages belong to the start.
        var (first, last) = Drawing.Numbers(drawing["loop"]) is [var from, var to] ? ((int)from, (int)to)
            : (stages.Length + 1, stages.Length);
        if (first > 1)
        {
            yield return Make("start", stages, 1, first - 1, false);
        }

        if (first <= last)
        {
            yield return Make("loop", stages, first, last, true);
        }

        if (last < stages.Length)
        {
            yield return Make("end", stages, last + 1, stages.Length, false);
        }
    }

    private static Stage Read(XElement group) => new(
        Drawing.Numbers((string?)group.Attribute("data-time")) is [var time, ..] ? time : 0.1f,
        group.Descendants().Any(static shape => shape.Attribute("data-toy") is not null));

    private static MotionFile.MotionDefinition Make(string name, Stage[] stages, int first, int last, bool loops)
    {
        var length = stages[(first - 1)..last].Sum(static stage => stage.Length);
        var definition = new MotionFile.MotionDefinition(name, length) { Loops = loops, Mix = 0 };
        var start = 0f;
        for (var stage = 1; stage <= stages.Length; stage++)
        {
            if (stage < first || stage > last)
            {
                definition.Curves.Add((Name(stage), Channel.Alpha, new Keyframes([0], [0], [Ease.Linear], 0)));
                continue;
            }

            var end = start + stages[stage - 1].Length;
            definition.Events.Add(new MotionEvent(start, Name(stage)));
            definition.Curves.Add((Name(stage), Channel.Alpha, Shown(start, end, !loops && stage == stages.Length)));
            if (!loops && !stages[stage - 1].HasThings)
            {
                // Stages of light swell as they flare up. Solid things, drawn as toy groups, keep their size.
                var keys = new Keyframes([start, end], [stage == 1 ? 0.7f : 0.96f, 1.04f], [Ease.Linear, Ease.Out], 0);
                definition.Curves.Add((Name(stage), Channel.Sx, keys));
                definition.Curves.Add((Name(stage), Channel.Sy, keys));
            }

            start = end;
        }

        return definition;
    }

    // The opacity of a stage: visible from its start to its end, and for a moment behind the next one. The last stage
    // of all fades away.
    private static Keyframes Shown(float start, float end, bool fades) => new(
        [0, start, start, fades ? (start + end) / 2 : end, fades ? end : end + Afterglow],
        [0, 0, 1, 1, 0],
        [Ease.Linear, Ease.Linear, Ease.Linear, Ease.Linear, Ease.Linear], 0);

    private readonly record struct Stage(float Length, bool HasThings);
}
