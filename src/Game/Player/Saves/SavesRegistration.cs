using Cheat;

namespace PlayerData;

public sealed partial class CheatRows
{
    public CheatRowDefinition Save { get; } = new(CheatRowType.save, "Save", static row =>
    {
        row.AddButton("Force save", static () => Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true).Forget());
        row.AddButton("Delete player", static () =>
        {
            Singleton.Of<PlayerSaveLoadService>().DeletePlayer().Forget();
            UIService.ShowToastNotification("Need restart");
        }, isDangerous: true);
    });
}
