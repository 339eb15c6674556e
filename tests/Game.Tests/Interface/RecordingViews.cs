using System.Runtime.CompilerServices;
using ScreenNavigator;
using Screen = ScreenNavigator.Screen;
using Sheet = ScreenNavigator.Sheet;

namespace Game.Tests.Interface;

/// <summary>Records the calls of the views' lifecycle methods, in order.</summary>
public sealed class CallRecorder
{
    private readonly List<string> calls = [];

    /// <summary>Returns the recorded calls, and forgets them.</summary>
    public string Read()
    {
        var text = string.Join(' ', calls);
        calls.Clear();
        return text;
    }

    public static void Record(View view, object[]? args = null, [CallerMemberName] string call = "") =>
        Engine.Game.Current.Single<CallRecorder>().calls.Add($"{view.Name}.{call}{(args is [var first, ..] ? $"({first})" : "")}");
}

public sealed class RecordingModal : Modal
{
    /// <summary>Called by each recording modal when it has closed.</summary>
    public static Action? Closed { get; set; }

    protected override Node Build() => new Panel { Width = 400, Height = 300 };

    public override void Initialize(object[] args) => CallRecorder.Record(this, args);

    public override void WillPushEnter() => CallRecorder.Record(this);

    public override void DidPushEnter() => CallRecorder.Record(this);

    public override void WillPushExit() => CallRecorder.Record(this);

    public override void DidPushExit() => CallRecorder.Record(this);

    public override void WillPopEnter() => CallRecorder.Record(this);

    public override void DidPopEnter() => CallRecorder.Record(this);

    public override void WillPopExit() => CallRecorder.Record(this);

    public override void DidPopExit()
    {
        CallRecorder.Record(this);
        Closed?.Invoke();
    }

    protected override void Destroyed() => CallRecorder.Record(this);
}

public sealed class FailingModal : Modal
{
    protected override Node Build() => throw new InvalidOperationException("This view always fails.");
}

public sealed class RecordingScreen : Screen
{
    protected override Node Build() => new Box();

    public override void Initialize(object[] args) => CallRecorder.Record(this, args);

    public override void WillPushExit() => CallRecorder.Record(this);

    public override void DidPushExit() => CallRecorder.Record(this);

    public override void WillPopEnter() => CallRecorder.Record(this);

    public override void DidPopEnter() => CallRecorder.Record(this);

    protected override void Destroyed() => CallRecorder.Record(this);
}

public sealed class RecordingActivity : Activity
{
    protected override Node Build() => new Box();

    public override void Initialize(object[] args) => CallRecorder.Record(this, args);

    public override void WillEnter() => CallRecorder.Record(this);

    public override void DidEnter() => CallRecorder.Record(this);

    public override void WillExit() => CallRecorder.Record(this);

    public override void DidExit() => CallRecorder.Record(this);

    protected override void Destroyed() => CallRecorder.Record(this);
}

public sealed class RecordingSheet : Sheet
{
    protected override Node Build() => new Box();

    public override void Initialize(object[] args) => CallRecorder.Record(this, args);

    public override void WillEnter(object[] args) => CallRecorder.Record(this, args);

    public override void DidEnter(object[] args) => CallRecorder.Record(this, args);

    public override void WillExit() => CallRecorder.Record(this);

    public override void DidExit() => CallRecorder.Record(this);
}
