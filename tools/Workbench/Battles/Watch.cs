namespace Workbench;

/// <summary>Checks the state of the game each second, and notes errors that last.</summary>
internal abstract class Watch : Component
{
    // Some values change with the clock, so they may be wrong for one second.
    private const int Patience = 1;

    private readonly Dictionary<object, int> wrong = [];
    private readonly List<string> news = [];

    /// <summary>Returns the errors since the last call.</summary>
    public string[] TakeNews()
    {
        string[] taken = [.. news.CountBy(static line => line).Select(static line => $"{line.Key} ({line.Value} times)")];
        news.Clear();
        return taken;
    }

    protected override void Started() => StartCoroutine(LookOn());

    protected abstract void Look();

    /// <summary>
    /// Reports whether a value is right. One that stays wrong is noted once, until it is right again.
    /// </summary>
    protected void Judge(object thing, bool isRight, Func<string> describe)
    {
        wrong[thing] = isRight ? 0 : wrong.GetValueOrDefault(thing) + 1;
        if (wrong[thing] == Patience + 1)
        {
            news.Add(describe());
        }
    }

    /// <summary>Notes an error at once, without waiting whether it lasts.</summary>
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
