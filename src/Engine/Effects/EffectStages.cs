using System.Xml.Linq;

namespace Engine;

/// <summary>Creates the motions of an effect that is drawn frame by frame: start, loop and end.</summary>
/// <remarks>
/// Each frame, here called a stage, is a part of the figure. The motions change the opacity of the parts, so that one
/// after another is visible.
/// </remarks>
internal static class EffectStages
{
    // The seconds for which a stage stays visible behind the next one.
    private const float AfterglowSeconds = 0.05f;

    /// <summary>Returns the name of the part and of the event of a stage. The first stage is 1.</summary>
    public static string GetName(int stage) => $"stage{stage}";

    public static bool IsStage(XElement element) => element.Attribute("data-frame") is not null;

    /// <summary>Returns the motions of a drawing, or none if it has no groups with data-frame.</summary>
    public static IEnumerable<MotionFile.MotionDefinition> CreateMotions(Drawing drawing)
    {
        Stage[] stages = [.. drawing.Root.Elements().Where(IsStage).Select(ParseStage)];
        if (stages.Length == 0)
        {
            yield break;
        }

        // Without a loop, all stages belong to the start.
        var (firstLoopStage, lastLoopStage) = Drawing.ParseNumbers(drawing["loop"]) is [var from, var to] ? ((int)from, (int)to)
            : (stages.Length + 1, stages.Length);
        if (firstLoopStage > 1)
        {
            yield return CreateMotion("start", stages, 1, firstLoopStage - 1, false);
        }

        if (firstLoopStage <= lastLoopStage)
        {
            yield return CreateMotion("loop", stages, firstLoopStage, lastLoopStage, true);
        }

        if (lastLoopStage < stages.Length)
        {
            yield return CreateMotion("end", stages, lastLoopStage + 1, stages.Length, false);
        }
    }

    private static Stage ParseStage(XElement group) => new(
        Drawing.ParseNumbers((string?)group.Attribute("data-time")) is [var time, ..] ? time : 0.1f,
        group.Descendants().Any(static element => element.Attribute("data-toy") is not null));

    private static MotionFile.MotionDefinition CreateMotion(string name, Stage[] stages, int firstStage, int lastStage, bool loops)
    {
        var length = stages[(firstStage - 1)..lastStage].Sum(static stage => stage.Length);
        var definition = new MotionFile.MotionDefinition(name, length) { Loops = loops, BlendSeconds = 0 };
        var start = 0f;
        for (var stage = 1; stage <= stages.Length; stage++)
        {
            if (stage < firstStage || stage > lastStage)
            {
                definition.Curves.Add((GetName(stage), Channel.Alpha, new Keyframes([0], [0], [Ease.Linear], 0)));
                continue;
            }

            var end = start + stages[stage - 1].Length;
            definition.Events.Add(new MotionEvent(start, GetName(stage)));
            definition.Curves.Add((GetName(stage), Channel.Alpha, CreateAlphaKeys(start, end, !loops && stage == stages.Length)));
            if (!loops && !stages[stage - 1].IsSolid)
            {
                // Stages of light grow while they are shown. Solid objects, which have data-toy, keep their size.
                var keys = new Keyframes([start, end], [stage == 1 ? 0.7f : 0.96f, 1.04f], [Ease.Linear, Ease.Out], 0);
                definition.Curves.Add((GetName(stage), Channel.Sx, keys));
                definition.Curves.Add((GetName(stage), Channel.Sy, keys));
            }

            start = end;
        }

        return definition;
    }

    // Returns the opacity of a stage: visible from its start to its end, and for a moment behind the next one. The last
    // stage fades out.
    private static Keyframes CreateAlphaKeys(float start, float end, bool fades) => new(
        [0, start, start, fades ? (start + end) / 2 : end, fades ? end : end + AfterglowSeconds],
        [0, 0, 1, 1, 0],
        [Ease.Linear, Ease.Linear, Ease.Linear, Ease.Linear, Ease.Linear], 0);

    private readonly record struct Stage(float Length, bool IsSolid);
}
