using System.Text.Json.Nodes;
using ScreenNavigator;
using Device = Game.Tests.Start.Device;

namespace Game.Tests.Player;

/// <summary>Saves as no game writes them, but as a bad disk, a developer or a cheat may leave them.</summary>
public sealed class AbsurdSavesTests : IDisposable
{
    private readonly TempFolder folder = new();
    private readonly List<string> faults = [];

    public AbsurdSavesTests() => Log.Written += Note;

    public void Dispose()
    {
        Log.Written -= Note;
        folder.Dispose();
    }

    [Theory]
    [InlineData(int.MaxValue, "@9999-12-31T23:59:59.0000000Z")]
    [InlineData(int.MinValue, "@0001-01-01T00:00:00.0000000Z")]
    [InlineData(-1, "@9999-12-31T23:59:59.0000000Z")]
    [InlineData(0, "@0001-01-01T00:00:00.0000000Z")]
    public void They_break_no_step_of_the_start_and_no_view(long number, string date)
    {
        // Whoever has seen everything has a save of everything.
        var saved = Path.Combine(folder, "device");
        Directory.CreateDirectory(saved);
        foreach (var file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "Player", "SavedFolder", "device"), "player_*.save"))
        {
            File.Copy(file, Path.Combine(saved, Path.GetFileName(file)));
        }

        Assert.Equal(17, PlayAndLook());
        faults.Clear();
        var files = Directory.GetFiles(saved, "player_*.save");
        using (var storage = new Engine.Storage(saved))
        {
            foreach (var file in files)
            {
                var text = File.ReadAllText(file);
                var content = JsonNode.Parse(text[..text.LastIndexOf('\n')])!;
                Spoil(content, number, date);
                storage.Write(Path.GetFileNameWithoutExtension(file), System.Text.Encoding.UTF8.GetBytes(content.ToJsonString()));
            }
        }

        Assert.NotEqual(17, PlayAndLook());
        Assert.Empty(faults);
    }

    /// <summary>Starts the game, opens every view, and tells the level of a hero.</summary>
    private int PlayAndLook()
    {
        using var game = new Device(folder);
        game.Game.Quitting += static () => Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true);
        game.Wait(() => Device.IsPlaying, 10);
        var level = PlayerService.HeroService.GetHeroLevel(102);
        foreach (var modal in Views.Keys.OfType<ModalType>().Where(static key => Enum.IsDefined(key)))
        {
            game.Finish(UIController.Modals.Push(modal, playAnimation: false, args: Arguments(modal)));
            game.Seconds(1.2);
            game.Finish(UIController.Modals.Clear());
        }

        foreach (var sheet in Views.Keys.OfType<SheetType>().Where(static key => Enum.IsDefined(key)))
        {
            var container = game.Game.Interface.Add(new SheetContainer());
            game.Finish(container.Show(sheet, args: Arguments(sheet)));
            game.Seconds(1.2);
            container.Destroy();
        }

        return level;
    }

    private static object[] Arguments(Enum key) => Views.Make(key).Samples is [var first, ..] ? first.Arguments : [];

    private static void Spoil(JsonNode node, long number, string date)
    {
        switch (node)
        {
            case JsonObject map:
                foreach (var (key, value) in map.ToArray())
                {
                    map[key] = Spoiled(key, value, number, date);
                }

                break;
            case JsonArray list:
                for (var i = 0; i < list.Count; i++)
                {
                    list[i] = Spoiled("", list[i], number, date);
                }

                break;
        }
    }

    private static JsonNode? Spoiled(string key, JsonNode? value, long number, string date)
    {
        switch (value)
        {
            case JsonValue one when one.TryGetValue(out string? text) && text is ['@', >= '0' and <= '9', ..]:
                return date;
            case JsonValue one when one.GetValueKind() == System.Text.Json.JsonValueKind.Number &&
                !key.EndsWith("type", StringComparison.Ordinal):
                return one.ToJsonString().Contains('.') ? JsonNode.Parse($"{number}.5") : number;
            case JsonObject or JsonArray:
                Spoil(value, number, date);
                return value.DeepClone();
            default:
                return value?.DeepClone();
        }
    }

    private void Note(LogLevel level, string text)
    {
        if (level == LogLevel.Error)
        {
            faults.Add(text);
        }
    }
}
