using Enemy;
using Gameplay.Mode.Message;
using Sound;

namespace Gameplay.Mode;

/// <summary>The scenery, screen and sounds of a game mode.</summary>
public abstract partial class ManagerModeBase
{
    private Screen? screen;

    /// <summary>The line above a big boss's name when it makes its entrance. By default the name of the mode.</summary>
    public virtual string BigBossTitle => TextOf(LocalizeConstant.FEATURE_NAME_X, GameplayMode);

    /// <summary>Shows another background. The task ends when its pictures and those of the fighters are loaded.</summary>
    /// <param name="background">The drawing, such as backgrounds/bg11.</param>
    /// <param name="enemies">The kinds of enemies that will be spawned.</param>
    public Task ShowScenery(string background, params IEnumerable<EnemyType> enemies)
    {
        var scenery = Object.Get<Scenery>()!;
        if (scenery.Key == background)
        {
            return Task.CompletedTask;
        }

        scenery.Show(background);
        Object.Get<SceneryAnimation>()?.Begin(scenery);
        return Task.WhenAll(scenery.Preload(), PrepareFighterPictures(enemies));
    }

    public void PlayBossMusic() => PlayMusic(AudioClipName.bgm_boss_stage);

    protected void PlayDungeonMusic() => PlayMusic(AudioClipName.dungeon);

    public void PlayMusic(AudioClipName music) => Game.Sound.PlayMusic(AudioUtility.GetAudioClip(music));

    /// <summary>Opens the screen of the mode's battle. It closes with the mode.</summary>
    protected async Task OpenScreen(ScreenType screenType)
    {
        await UIService.OpenScreenAsync(screenType, playAnimation: false);
        screen = UIController.Screens.CurrentKey == screenType ? UIController.Screens.Current : null;
        if (Instance != this)
        {
            CloseScreen();
        }
    }

    protected void CloseScreen()
    {
        if (screen is { } openScreen)
        {
            // The screen closes without an animation, because the scenery behind it changes at once.
            screen = null;
            UIController.Screens.Remove(openScreen, playAnimation: false).Forget();
        }
    }

    /// <summary>Tells the screen whose health to show at the top, or that no enemy comes for some seconds.</summary>
    protected void PublishBoss(int instanceId, float secondsWithoutBoss = 0) =>
        MessengerExtension.Pub(MessageId.boss_instance_id, new BossInstanceIdMessage(GameplayMode, instanceId, secondsWithoutBoss));

    protected static void ShowToastDefeated() =>
        UIService.ShowToastNotification(Text(LocalizeConstant.YOU_HAVE_BEEN_DEFEATED));

    protected static void ShowToastTimeOut() =>
        UIService.ShowToastNotification(Text(LocalizeConstant.TIME_OUT));

    /// <summary>Shows the banner of a won fight, whatever else is open.</summary>
    protected static void ShowWinActivity() => UIService.OpenActivityAsync(ActivityType.activity_campaign_win).Forget();

    /// <summary>Loads the pictures of the hero and of the given enemies, facing left and facing right.</summary>
    protected async Task PrepareFighterPictures(IEnumerable<EnemyType> enemies)
    {
        foreach (var key in enemies.Select(static kind => $"enemies/enemy_{kind}")
                     .Prepend($"heroes/hero_{PlayerService.HeroService.GetHeroUsing()}"))
        {
            var scale = Game.World.Camera.UnitSize / Figure.UnitsPerWorldUnit;
            var figure = new Figure(key);
            await Game.Pictures.Preload(figure.Sprites, scale);
            figure.FacesLeft = true;
            await Game.Pictures.Preload(figure.Sprites, scale);
        }
    }
}
