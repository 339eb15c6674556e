using System.Globalization;
using Authentication;
using Character;
using Gameplay;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;
using Skill;

namespace Workbench;

/// <summary>A running campaign with a temporary save folder, set up from the arguments of a command.</summary>
internal sealed class Battlefield : IDisposable
{
    public const string Usage = "[--stage 10101] [--hero 101] [--level N] [--train N] [--skills 101,106] [--pet N] [--seed 1] [--boss] " +
        "[--home] [--quest N] [--from FOLDER]";
    private readonly string device = Directory.CreateTempSubdirectory("workbench").FullName;

    /// <param name="arguments">Stage, hero, training, skills, pet and seed.</param>
    /// <param name="makeHost">Creates the host that runs the game.</param>
    public Battlefield(Arguments arguments, Func<GameOptions, GameProgram, HeadlessHost> makeHost)
    {
        var begun = Task.CompletedTask;
        var kept = arguments.Option("from");
        var now = kept is null ? new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc) : Evening.Take(kept, device);
        Host = makeHost(
            new GameOptions
            {
                DataFolder = device,
                ContentFolder = ContentFolder.Find(),
                Seed = arguments.Number("seed", 1),
                Now = () => now,
            },
            _ => begun = Begin(arguments));
        Host.WaitFor(() => begun.IsCompleted);
        (kept is null ? Open(arguments) : Singleton.Of<GameplayModeController>().InitializeActive()).Forget();
    }

    public HeadlessHost Host { get; }

    /// <summary>Saves the progress and the time into a folder, from which <c>--from</c> goes on.</summary>
    public void Keep(string folder)
    {
        var saved = Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true);
        Host.WaitFor(() => saved.IsCompleted);
        Evening.Keep(device, folder, Host.Now);
    }

    public void Dispose()
    {
        Host.Dispose();
        Directory.Delete(device, true);
    }

    // With --home, the main screen is open, and the player has unlocked all features up to the given quest.
    private static async Task Begin(Arguments arguments)
    {
        if (arguments.Option("from") is not null)
        {
            await Singleton.Of<PlayerSaveLoadService>().LoadDataAfterFinishLogin(haveInternet: false);
            return;
        }

        if (arguments.Option("home") is null)
        {
            Singleton.Of<PlayerSaveLoadService>().AuthCollection.SaveData(PlayerAuthHelper.CreateNewPlayerAuth());
            return;
        }

        await Views.Begin(new Visitor(arguments));
        await UIService.OpenScreenMainMenuAsync();
    }

    private static async Task Open(Arguments arguments)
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
        Game.Current.Scene.Root.Add(new SceneObject("Caster") { Components = [new Caster(skills)] });
        if (arguments.Option("boss") is not null)
        {
            WorldMessenger.Pub<CampaignScope, ClickFightBossMessage>(default);
        }
    }

    /// <summary>Casts skills as soon as they are ready, whether they are in a slot or not.</summary>
    private sealed class Caster(int[] skills) : Component, IUpdate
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
