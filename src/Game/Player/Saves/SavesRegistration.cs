using Cheat;

namespace PlayerData;

public sealed partial class CheatTabs
{
    public CheatTab Save { get; } = new(CheatTabType.save, "Save", static row =>
    {
        row.Button("Force save", static () => Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true).Forget());
        row.Button("Delete player", static () =>
        {
            Singleton.Of<PlayerSaveLoadService>().DeletePlayer().Forget();
            UIService.ShowToastNotification("Need restart");
        }, isDangerous: true);
    });
}
