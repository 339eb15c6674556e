namespace Workbench;

/// <summary>Looks each second whether the game says what is true, and notes what stays wrong.</summary>
internal abstract class Watch : Component
{
    // Some change with the clock, and so within a second.
    private const int Patience = 1;

    private readonly Dictionary<object, int> wrong = [];
    private readonly List<string> news = [];

    /// <summary>What was wrong since the last time.</summary>
    public string[] TakeNews()
    {
        string[] taken = [.. news.CountBy(static line => line).Select(static line => $"{line.Key} ({line.Value} times)")];
        news.Clear();
        return taken;
    }

    protected override void Started() => StartRoutine(LookOn());

    protected abstract void Look();

    /// <summary>Tells how one thing stands. What is wrong for too long is noted, once until it is right again.</summary>
    protected void Judge(object thing, bool isRight, Func<string> tell)
    {
        wrong[thing] = isRight ? 0 : wrong.GetValueOrDefault(thing) + 1;
        if (wrong[thing] == Patience + 1)
        {
            news.Add(tell());
        }
    }

    /// <summary>Notes at once what will not become right by itself.</summary>
    protected void Note(string fault) => news.Add(fault);

    private IEnumerator<Wait> LookOn()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            yield return Wait.FrameEnd;
            Look();
        }
    }
}
