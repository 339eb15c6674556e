using PlayerData.Message;
using Settings;

namespace Game.Tests.Home;

public sealed class SettingTests : IDisposable
{
    private readonly TestHost host = new();

    private static SettingService Setting => PlayerService.SettingService;

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    private (float Music, float Sounds, float Interface) Volumes =>
        (host.Game.Sound.MusicVolume, host.Game.Sound.SoundVolume, host.Game.Sound.InterfaceVolume);

    public void Dispose() => host.Dispose();

    [Fact]
    public void Switches_of_the_settings_take_effect_at_once()
    {
        Open(ModalType.modal_setting);
        Assert.Equal((1, 0.5f, 1), Volumes);
        foreach (var toggle in host.Nodes().OfType<Toggle>().ToArray())
        {
            Assert.True(toggle.IsOn);
            host.Click(toggle.Center);
        }

        Assert.Equal((0, 0, 0), Volumes);
        Assert.False(Setting.IsEnableVibration || Setting.IsEnableAutoSleepMode());
        Setting.ChangeSoundEffect(true);
        Assert.Equal((0, 0.5f, 1), Volumes);
    }

    [Fact]
    public void Settings_are_saved_and_follow_the_save_that_the_player_selects()
    {
        host.Dispose();
        using var folder = new TempFolder();
        using (new TestHost(folder))
        {
            Setting.ChangeBmg(false);
            Setting.ChangeVibration(false);
            Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true);
        }

        using (new TestHost(folder))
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
            host.Click("Support");
            Assert.Equal(500, Gems);
            Assert.True(File.Exists(new Uri(host.Game.Device.OpenedLink!).LocalPath));
        }

        host.Click("Privacy");
        Assert.EndsWith("pages/privacy.en.html", host.Game.Device.OpenedLink);
        Assert.True(File.Exists(new Uri(host.Game.Device.OpenedLink!).LocalPath));
    }

    [Fact]
    public void First_rename_is_free_and_later_ones_cost_gems()
    {
        Open(ModalType.modal_rename);
        Rename("adMINa");
        Assert.DoesNotContain(host.Labels(), static label => label.Text == "Cancel");
        Rename("Rowan");
        host.Game.Input.Press(Key.Enter);
        host.RunSeconds(1);
        Assert.Equal(("Rowan", 0), (PlayerService.PlayerAuthService.GetPlayerName(), UIController.Modals.Count));

        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_rename));
        Rename("Rob");
        host.Click("Rename");
        host.RunSeconds(0.5);
        Assert.Contains(host.Labels(), static label => label.Text.StartsWith("A name has", StringComparison.Ordinal));
        Rename("Robin");
        host.Click("Rename");
        host.RunSeconds(0.5);
        Assert.Contains(host.Labels(), static label => label.Text.StartsWith("Not enough", StringComparison.Ordinal));
        Assert.Equal("Rowan", PlayerService.PlayerAuthService.GetPlayerName());
        PlayerService.MoneyService.AddMoney(MoneyType.gem, 1001);
        Rename("Robin");
        host.Click("OK");
        host.RunSeconds(1);
        Assert.Equal(("Robin", 1), (PlayerService.PlayerAuthService.GetPlayerName(), Gems));
    }

    [Fact]
    public void Profile_shows_a_new_stage_while_it_is_open()
    {
        Open(ModalType.modal_my_info);
        Assert.Contains(host.Labels(), static label => label.Text == "Normal 1-1");
        PlayerService.CampaignService.OnStageClear();
        Assert.Contains(host.Labels(), static label => label.Text == "Normal 1-2");
    }

    [Fact]
    public void Foldout_menu_closes_when_the_settings_open()
    {
        host.StartAsNewPlayer("en");
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        host.Nodes().OfType<FoldoutSettingContainer>().Single().Find<ExpandButtonUI>()!.Click();
        host.RunSeconds(0.5);
        Assert.NotNull(FoldoutSettingGroup.Current);
        host.Click("Settings");
        host.RunSeconds(1);
        Assert.Equal((ModalType.modal_setting, null), (UIController.Modals.CurrentKey, FoldoutSettingGroup.Current));
    }

    private void Open(ModalType type)
    {
        host.StartAsNewPlayer("en");
        host.RunUntilEnded(UIService.OpenModalAsync(type));
    }

    private void Rename(string name)
    {
        host.Game.Input.Press(Key.SelectAll);
        host.Game.Input.Type(name);
        host.Game.Input.Press(Key.Enter);
        host.RunSeconds(1);
    }
}
