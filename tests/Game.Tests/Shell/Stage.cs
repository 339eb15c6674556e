using Engine;
using Foundation.Singletons;
using Localize;
using PlayerData;
using ScreenNavigator;
using UI;

namespace Game.Tests.Shell;

/// <summary>A game that nobody sees, with views of its own that keep a diary.</summary>
public sealed class Stage : FastHost
{
    public const ModalType A = (ModalType)9001;
    public const ModalType B = (ModalType)9002;
    public const ModalType News = (ModalType)9003;
    public const ModalType Broken = (ModalType)9004;

    static Stage()
    {
        foreach (var key in new[] { 9001, 9002 })
        {
            Views.Add(new ModalViewAttribute<LoudModal>((ModalType)key));
            Views.Add(new ScreenViewAttribute<LoudScreen>((ScreenType)key));
            Views.Add(new ActivityViewAttribute<LoudActivity>((ActivityType)key));
            Views.Add(new SheetViewAttribute<LoudSheet>((SheetType)key));
        }

        Views.Add(new ModalViewAttribute<LoudModal>(News) { Waits = true });
        Views.Add(new ModalViewAttribute<BrokenModal>(Broken));
    }

    private readonly string folder;

    public Stage()
        : this(Directory.CreateTempSubdirectory("stage").FullName)
    {
    }

    private Stage(string folder)
        : base(new GameOptions { DataFolder = folder, ContentFolder = ContentFolder.Find(), Seed = 1 }, static _ => { }) =>
        this.folder = folder;

    /// <summary>What the views were told since the last time.</summary>
    public string Told => Game.Single<Diary>().Read().Replace("900", "");

    /// <summary>Lets the game go on until something has ended, and tells how long that took.</summary>
    public double Finish(Task task)
    {
        var start = Game.Clock.RealTime;
        Until(() => task.IsCompleted, 5);
        task.GetAwaiter().GetResult();
        return Game.Clock.RealTime - start;
    }

    /// <summary>Lets a new player begin who reads a language.</summary>
    public void Begin(string language)
    {
        var ready = Task.WhenAll(
            LocalizeService.Initialize(),
            Singleton.Of<PlayerSaveLoadService>().LoadDataAfterFinishLogin(haveInternet: false));
        while (!ready.IsCompleted)
        {
            Thread.Sleep(1);
            Frames();
        }

        LocalizeService.SelectLocalize(new Locale(language));
    }

    /// <summary>All that is shown now, from the lowest to the uppermost.</summary>
    public IEnumerable<Node> Nodes()
    {
        Game.Interface.Settle();
        return Below(Game.Interface).OfType<Node>();
    }

    /// <summary>All texts that can be read now.</summary>
    public IEnumerable<Label> Texts() => Nodes().OfType<Label>().Where(static label => label.Text.Length > 0);

    /// <summary>Taps on a text.</summary>
    public void Tap(string text) => Tap(Texts().Last(label => label.Text == text).Center);

    private static IEnumerable<SceneObject> Below(SceneObject top) =>
        top is Node { Active: true, Alpha: > 0 } ? top.Children.SelectMany(Below).Prepend(top) : [];
}
