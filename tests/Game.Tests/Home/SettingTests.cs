using PlayerData.Message;
using Settings;

namespace Game.Tests.Home;

public sealed class SettingTests : IDisposable
{
    private readonly Stage stage = new();

    private static SettingService Setting => PlayerService.SettingService;

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    private (float Music, float Sounds, float Interface) Volumes =>
        (stage.Game.Sound.MusicVolume, stage.Game.Sound.SoundVolume, stage.Game.Sound.InterfaceVolume);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Switches_take_effect_at_once()
    {
        Open(ModalType.modal_setting);
        Assert.Equal((1, 0.5f, 1), Volumes);
        foreach (var toggle in stage.Nodes().OfType<Toggle>().ToArray())
        {
            Assert.True(toggle.IsOn);
            stage.Tap(toggle.Center);
        }

        Assert.Equal((0, 0, 0), Volumes);
        Assert.False(Setting.IsEnableVibration || Setting.IsEnableAutoSleepMode());
        Setting.ChangeSoundEffect(true);
        Assert.Equal((0, 0.5f, 1), Volumes);
    }

    [Fact]
    public void Settings_are_saved_and_follow_the_save_that_the_player_selects()
    {
        stage.Dispose();
        using var folder = new TempFolder();
        using (new Stage(folder))
        {
            Setting.ChangeBmg(false);
            Setting.ChangeVibration(false);
            Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true);
        }

        using (new Stage(folder))
        {
            Assert.Equal((false, true, true, false),
                (Setting.IsEnableBmg(), Setting.IsEnableSoundEffect(), Setting.IsEnableAutoSleepMode(), Setting.IsEnableVibration));
            Assert.Equal(0, Engine.Game.Current.Sound.MusicVolume);

            Singleton.Of<PlayerSaveLoadService>().SettingCollection.SaveData(new PlayerSettingCollection());
            WorldMessenger.Pub(default(SelectSnapshotFinish));
            Assert.Equal(1, Engine.Game.Current.Sound.MusicVolume);
        }
    }

    [Fact]
    public void Support_gives_a_gift_once_and_links_open_existing_pages()
    {
        Open(ModalType.modal_setting);
        for (var time = 0; time < 2; time++)
        {
            stage.Tap("Support");
            Assert.Equal(500, Gems);
            Assert.True(File.Exists(new Uri(stage.Game.Device.OpenedLink!).LocalPath));
        }

        stage.Tap("Privacy");
        Assert.EndsWith("pages/privacy.en.html", stage.Game.Device.OpenedLink);
        Assert.True(File.Exists(new Uri(stage.Game.Device.OpenedLink!).LocalPath));
    }

    [Fact]
    public void First_rename_is_free_and_later_ones_cost_gems()
    {
        Open(ModalType.modal_rename);
        Rename("adMINa");
        Assert.DoesNotContain(stage.Texts(), static label => label.Text == "Cancel");
        Rename("Rowan");
        stage.Game.Input.Press(Key.Enter);
        stage.Seconds(1);
        Assert.Equal(("Rowan", 0), (PlayerService.PlayerAuthService.GetPlayerName(), UIController.Modals.Count));

        stage.Finish(UIService.OpenModalAsync(ModalType.modal_rename));
        Rename("Rob");
        stage.Tap("Rename");
        stage.Seconds(0.5);
        Assert.Contains(stage.Texts(), static label => label.Text.StartsWith("A name has", StringComparison.Ordinal));
        Rename("Robin");
        stage.Tap("Rename");
        stage.Seconds(0.5);
        Assert.Contains(stage.Texts(), static label => label.Text.StartsWith("Not enough", StringComparison.Ordinal));
        Assert.Equal("Rowan", PlayerService.PlayerAuthService.GetPlayerName());
        PlayerService.MoneyService.AddMoney(MoneyType.gem, 1001);
        Rename("Robin");
        stage.Tap("OK");
        stage.Seconds(1);
        Assert.Equal(("Robin", 1), (PlayerService.PlayerAuthService.GetPlayerName(), Gems));
    }

    [Fact]
    public void Profile_shows_a_new_stage_while_it_is_open()
    {
        Open(ModalType.modal_my_info);
        Assert.Contains(stage.Texts(), static label => label.Text == "Normal 1-1");
        PlayerService.CampaignService.OnStageClear();
        Assert.Contains(stage.Texts(), static label => label.Text == "Normal 1-2");
    }

    [Fact]
    public void Foldout_menu_closes_when_the_settings_open()
    {
        stage.Begin("en");
        stage.Finish(UIService.OpenScreenMainMenuAsync());
        stage.Nodes().OfType<FoldoutSettingContainer>().Single().Find<ExpandButtonUI>()!.Click();
        stage.Seconds(0.5);
        Assert.NotNull(FoldoutSettingGroup.Current);
        stage.Tap("Settings");
        stage.Seconds(1);
        Assert.Equal((ModalType.modal_setting, null), (UIController.Modals.CurrentKey, FoldoutSettingGroup.Current));
    }

    private void Open(ModalType type)
    {
        stage.Begin("en");
        stage.Finish(UIService.OpenModalAsync(type));
    }

    private void Rename(string name)
    {
        stage.Game.Input.Press(Key.SelectAll);
        stage.Game.Input.Type(name);
        stage.Game.Input.Press(Key.Enter);
        stage.Seconds(1);
    }
}
