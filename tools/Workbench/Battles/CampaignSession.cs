using System.Globalization;
using Authentication;
using Character;
using Gameplay;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;
using Skill;

namespace Workbench;

/// <summary>A running campaign with a temporary save folder, set up from the arguments of a command.</summary>
internal sealed class CampaignSession : IDisposable
{
    public const string Usage = "[--stage 10101] [--hero 101] [--level N] [--train N] [--skills 101,106] [--pet N] [--seed 1] [--boss] " +
        "[--home] [--quest N] [--from FOLDER]";

    /// <summary>The time at which the game of a new player starts.</summary>
    public static readonly DateTime FirstDay = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private readonly string saveFolder = Directory.CreateTempSubdirectory("workbench").FullName;

    /// <param name="arguments">Stage, hero, training, skills, pet and seed.</param>
    /// <param name="makeHost">Creates the host that runs the game.</param>
    public CampaignSession(Arguments arguments, Func<GameOptions, GameProgram, HeadlessHost> makeHost)
    {
        var loadTask = Task.CompletedTask;
        var loadFolder = arguments.Option("from");
        var now = loadFolder is null ? FirstDay : SavedProgress.Load(loadFolder, saveFolder);
        Host = makeHost(
            new GameOptions
            {
                DataFolder = saveFolder,
                ContentFolder = ContentFolder.Find(),
                Seed = arguments.Number("seed", 1),
                Now = () => now,
            },
            _ => loadTask = LoadPlayer(arguments));
        Host.WaitForFiles(loadTask);
        if (loadFolder is null && arguments.Option("home") is not null)
        {
            var openTask = UIService.OpenScreenMainMenuAsync();
            Host.WaitFor(() => openTask.IsCompleted);
        }

        (loadFolder is null ? PreparePlayer(arguments) : Singleton.Of<GameplayModeController>().InitializeActive()).Forget();
    }

    public HeadlessHost Host { get; }

    /// <summary>Saves the progress and the time to a folder, from which the option <c>--from</c> continues.</summary>
    public void SaveTo(string folder)
    {
        // The simulated player sees no stories and is never asked for a rating. A developer who opens these saves in the
        // game would have to watch all stories, and would be asked several times in a row.
        PlayerService.RateUsService.MarkAnswered();
        PlayerService.CommunityService.MarkAnswered();
        PlayerService.TutorialService.SetPlayStoryGame();
        foreach (var stage in PlayerService.CampaignService.UnreadStories.ToArray())
        {
            PlayerService.CampaignService.MarkStoryRead(stage);
        }

        var saveTask = Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true);
        Host.WaitForFiles(saveTask);
        SavedProgress.Save(saveFolder, folder, Host.Now);
    }

    public void Dispose()
    {
        Host.Dispose();
        Directory.Delete(saveFolder, true);
    }

    // With --home, the player has unlocked all features up to the quest of --quest.
    private static async Task LoadPlayer(Arguments arguments)
    {
        // The save contains some texts: the names of the neighbours in the league.
        await LocalizeService.Initialize();
        if (arguments.Option("from") is not null)
        {
            await Singleton.Of<PlayerSaveLoadService>().LoadDataAfterFinishLogin(haveInternet: false);
        }
        else if (arguments.Option("home") is not null)
        {
            await Views.StartGame(new PlayerSetup(arguments));
        }
        else
        {
            Singleton.Of<PlayerSaveLoadService>().AuthCollection.SaveData(PlayerAuthHelper.CreateNewPlayerAuth());
            return;
        }

        // On a slow machine, loading takes more frames and ends in an earlier part of its last one. What it has queued then
        // still runs in that frame. On a fast machine, it runs in this one, and so also before any time passes.
        await GameTask.NextFrame();
    }

    private static async Task PreparePlayer(Arguments arguments)
    {
        PlayerService.CampaignService.CheatState(arguments.Number("stage", 10101));
        PlayerService.HeroService.OnEarnNewHero(arguments.Number("hero", 101));
        PlayerService.HeroService.OnEquipHero(arguments.Number("hero", 101));
        PlayerService.HeroService.CheatLevelHero(arguments.Number("hero", 101), arguments.Number("level", 1));
        foreach (var stat in (StatType[])[StatType.attack, StatType.health])
        {
            PlayerService.PlayerStatsService.CheatStatLevel(stat, arguments.Number("train", 1));
        }

        if (arguments.Option("pet") is not null)
        {
            PlayerService.PetService.Pets.OnEarn(arguments.Number("pet", 1), 1);
            PlayerService.PetService.Pets.QuickEquip();
        }

        await Singleton.Of<GameplayModeController>().InitializeActive();
        int[] skills = [.. (arguments.Option("skills") ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(static skill => int.Parse(skill, CultureInfo.InvariantCulture))];
        Game.Current.Scene.Root.Add(new SceneObject("Caster") { Components = [new SkillCaster(skills)] });
        if (arguments.Option("boss") is not null)
        {
            WorldMessenger.Pub<CampaignScope, ClickFightBossMessage>(default);
        }
    }

    /// <summary>Casts skills as soon as they are ready, whether they are in a slot or not.</summary>
    private sealed class SkillCaster(int[] skills) : Component, IUpdate
    {
        public void Update()
        {
            foreach (var skill in skills)
            {
                SingleBehaviour.Of<SkillManager>().ActiveSkill(skill);
            }
        }
    }
}
