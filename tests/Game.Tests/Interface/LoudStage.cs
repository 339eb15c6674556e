using ScreenNavigator;

namespace Game.Tests.Interface;

/// <summary>A game with test views that record their callbacks.</summary>
public sealed class LoudStage : Stage
{
    public const ModalType A = (ModalType)9001;
    public const ModalType B = (ModalType)9002;
    public const ModalType News = (ModalType)9003;
    public const ModalType Broken = (ModalType)9004;

    static LoudStage()
    {
        foreach (var key in new[] { 9001, 9002 })
        {
            Views.Add(new ModalViewAttribute<LoudModal>((ModalType)key));
            Views.Add(new ScreenViewAttribute<LoudScreen>((ScreenType)key));
            Views.Add(new ActivityViewAttribute<LoudActivity>((ActivityType)key));
            Views.Add(new SheetViewAttribute<LoudSheet>((SheetType)key));
        }

        Views.Add(new ModalViewAttribute<LoudModal>(News) { IsQueued = true });
        Views.Add(new ModalViewAttribute<BrokenModal>(Broken));
    }

    /// <summary>The callbacks of the views since this was read last.</summary>
    public string Told => Game.Single<Diary>().Read().Replace("900", "");
}
