using Authentication;
using Character;
using Gameplay;
using Gameplay.Mode;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;

namespace Game.Tests;

/// <summary>A game that runs the campaign, in which a test can strengthen the hero and kill characters.</summary>
internal sealed class CampaignHost : IDisposable
{
    private readonly HeadlessHost host;

    /// <param name="folder">The data folder of the game.</param>
    /// <param name="stage">The stage with which the campaign starts, or 0 for the first one.</param>
    /// <param name="isDrawn">Whether the game is also drawn.</param>
    public CampaignHost(string folder, int stage = 0, bool isDrawn = false)
    {
        var options = new GameOptions { DataFolder = folder, ContentFolder = ContentFolder.Find(), Seed = 1 };
        host = isDrawn ? new PictureHost(options, Open, 54, 96) : new HeadlessHost(options, Open);

        void Open(Engine.Game game)
        {
            Singleton.Of<PlayerSaveLoadService>().AuthCollection.SaveData(PlayerAuthHelper.CreateNewPlayerAuth());
            if (stage > 0)
            {
                PlayerService.CampaignService.CheatState(stage);
            }

            WorldMessenger.Sub<CampaignScope, CampaignWinMessage>(message => Messages.Add($"win {message.WinType}"));
            WorldMessenger.Sub<CampaignScope, CampaignLoseMessage>(message => Messages.Add($"lose {message.LoseType}"));
            WorldMessenger.Sub<CampaignScope, CampaignWaveChange>(message => Messages.Add($"wave {message.CurrentWave}"));
            Singleton.Of<GameplayModeController>().InitializeActive().Forget();
        }
    }

    public Engine.Game Game => host.Game;

    /// <summary>The messages of the campaign so far, such as "wave 2".</summary>
    public List<string> Messages { get; } = [];

    public CharacterBridge Hero => ManagerModeBase.Instance!.Player!;

    public int Stage => PlayerService.CampaignService.GetCurrentStage();

    /// <summary>Lets the hero kill each enemy with one hit.</summary>
    public void StrengthenHero() => PlayerService.PlayerStatsService.CheatStatLevel(StatType.attack, 1_000_000);

    public void KillHero() => Kill(Hero);

    public void Kill(CharacterBridge character) =>
        character.CharacterStatsBridge.ChangeHealth(isAdd: false, new BigNumber(UnitType.Z, 1));

    /// <summary>Starts the fight against the boss of the stage, and waits until the boss is there.</summary>
    public void StartBossFight()
    {
        RunSeconds(1);
        WorldMessenger.Pub<CampaignScope, ClickFightBossMessage>(default);
        Assert.True(RunUntil(
            () => PlayerService.CampaignService.CurrentWave == -1 && ManagerModeBase.Instance!.AliveEnemies.Count == 1 &&
                !Hero.CharacterStatsBridge.IsDead(), 10));
    }

    public void RunSeconds(double seconds) => host.RunSeconds(seconds);

    public bool RunUntil(Func<bool> condition, double seconds = 60) => host.RunUntil(condition, seconds);

    public void Dispose() => host.Dispose();
}
