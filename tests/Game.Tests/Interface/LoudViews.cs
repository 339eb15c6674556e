using System.Runtime.CompilerServices;
using ScreenNavigator;
using Screen = ScreenNavigator.Screen;
using Sheet = ScreenNavigator.Sheet;

namespace Game.Tests.Interface;

/// <summary>Records the callbacks of views, in order.</summary>
public sealed class Diary
{
    private readonly List<string> calls = [];

    /// <summary>Returns the callbacks since the last call.</summary>
    public string Read()
    {
        var told = string.Join(' ', calls);
        calls.Clear();
        return told;
    }

    public static void Note(View view, object[]? args = null, [CallerMemberName] string call = "") =>
        Engine.Game.Current.Single<Diary>().calls.Add($"{view.Name}.{call}{(args is [var first, ..] ? $"({first})" : "")}");
}

public sealed class LoudModal : Modal
{
    /// <summary>Called by each of these windows when it has closed.</summary>
    public static Action? Closed { get; set; }

    protected override Node Build() => new Panel { Width = 400, Height = 300 };

    public override void Initialize(object[] args) => Diary.Note(this, args);

    public override void WillPushEnter() => Diary.Note(this);

    public override void DidPushEnter() => Diary.Note(this);

    public override void WillPushExit() => Diary.Note(this);

    public override void DidPushExit() => Diary.Note(this);

    public override void WillPopEnter() => Diary.Note(this);

    public override void DidPopEnter() => Diary.Note(this);

    public override void WillPopExit() => Diary.Note(this);

    public override void DidPopExit()
    {
        Diary.Note(this);
        Closed?.Invoke();
    }

    protected override void Destroyed() => Diary.Note(this);
}

public sealed class BrokenModal : Modal
{
    protected override Node Build() => throw new InvalidOperationException("Somebody sat on it.");
}

public sealed class LoudScreen : Screen
{
    protected override Node Build() => new Box();

    public override void Initialize(object[] args) => Diary.Note(this, args);

    public override void WillPushExit() => Diary.Note(this);

    public override void DidPushExit() => Diary.Note(this);

    public override void WillPopEnter() => Diary.Note(this);

    public override void DidPopEnter() => Diary.Note(this);

    protected override void Destroyed() => Diary.Note(this);
}

public sealed class LoudActivity : Activity
{
    protected override Node Build() => new Box();

    public override void Initialize(object[] args) => Diary.Note(this, args);

    public override void WillEnter() => Diary.Note(this);

    public override void DidEnter() => Diary.Note(this);

    public override void WillExit() => Diary.Note(this);

    public override void DidExit() => Diary.Note(this);

    protected override void Destroyed() => Diary.Note(this);
}

public sealed class LoudSheet : Sheet
{
    protected override Node Build() => new Box();

    public override void Initialize(object[] args) => Diary.Note(this, args);

    public override void WillEnter(object[] args) => Diary.Note(this, args);

    public override void DidEnter(object[] args) => Diary.Note(this, args);

    public override void WillExit() => Diary.Note(this);

    public override void DidExit() => Diary.Note(this);
}
