using ScreenNavigator;

namespace Game.Tests.Interface;

/// <summary>A game with test views that record the calls of their lifecycle methods.</summary>
public sealed class RecordingHost : TestHost
{
    public const ModalType ViewA = (ModalType)9001;
    public const ModalType ViewB = (ModalType)9002;
    public const ModalType QueuedView = (ModalType)9003;
    public const ModalType FailingView = (ModalType)9004;

    static RecordingHost()
    {
        foreach (var key in new[] { 9001, 9002 })
        {
            Views.Add(new ModalViewAttribute<RecordingModal>((ModalType)key));
            Views.Add(new ScreenViewAttribute<RecordingScreen>((ScreenType)key));
            Views.Add(new ActivityViewAttribute<RecordingActivity>((ActivityType)key));
            Views.Add(new SheetViewAttribute<RecordingSheet>((SheetType)key));
        }

        Views.Add(new ModalViewAttribute<RecordingModal>(QueuedView) { IsQueued = true });
        Views.Add(new ModalViewAttribute<FailingModal>(FailingView));
    }

    /// <summary>The calls since the last read, such as "1.WillEnter 1.DidEnter". 1 is ViewA, and 2 is ViewB.</summary>
    public string Calls => Game.Single<CallRecorder>().Read().Replace("900", "");
}
