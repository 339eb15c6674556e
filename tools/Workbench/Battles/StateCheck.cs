namespace Workbench;

/// <summary>Checks the state of the game each second, and records errors that last.</summary>
internal abstract class StateCheck : Component
{
    // Some values change with the clock, so they may be wrong for one second.
    private const int ToleratedSeconds = 1;

    private readonly Dictionary<object, int> secondsWrong = [];
    private readonly List<string> errors = [];

    /// <summary>Returns the errors since the last call.</summary>
    public string[] TakeErrors()
    {
        string[] newErrors = [.. errors.CountBy(static line => line).Select(static line => $"{line.Key} ({line.Value} times)")];
        errors.Clear();
        return newErrors;
    }

    protected override void Started() => StartCoroutine(CheckEachSecond());

    /// <summary>Checks the state once, and records what is wrong.</summary>
    protected abstract void Check();

    /// <summary>Records an error if a value stays wrong: once, until the value is right again.</summary>
    /// <param name="key">Identifies the value.</param>
    /// <param name="isRight">Whether the value is right now.</param>
    /// <param name="describe">Returns the text of the error.</param>
    protected void ReportIfWrong(object key, bool isRight, Func<string> describe)
    {
        secondsWrong[key] = isRight ? 0 : secondsWrong.GetValueOrDefault(key) + 1;
        if (secondsWrong[key] == ToleratedSeconds + 1)
        {
            errors.Add(describe());
        }
    }

    /// <summary>Records an error at once, without checking whether it lasts.</summary>
    protected void AddError(string error) => errors.Add(error);

    private IEnumerator<Wait> CheckEachSecond()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            yield return Wait.FrameEnd;
            Check();
        }
    }
}
