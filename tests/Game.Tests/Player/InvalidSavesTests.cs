using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Gameplay.Mode;
using Owned;
using ScreenNavigator;
using Device = Game.Tests.Start.Device;

namespace Game.Tests.Player;

/// <summary>Tests saves with values that the game never writes, but a damaged disk, a developer or a cheat may.</summary>
public sealed class InvalidSavesTests : IDisposable
{
    private readonly TempFolder folder = new();
    private const int UnknownId = 9999;
    private readonly LogRecorder errors = new(LogLevel.Error);

    public void Dispose()
    {
        errors.Dispose();
        folder.Dispose();
    }

    [Theory]
    [InlineData(int.MaxValue, "@9999-12-31T23:59:59.0000000Z")]
    [InlineData(int.MinValue, "@0001-01-01T00:00:00.0000000Z")]
    [InlineData(-1, "@9999-12-31T23:59:59.0000000Z")]
    [InlineData(0, "@0001-01-01T00:00:00.0000000Z")]
    public void Extreme_saved_numbers_and_dates_break_neither_the_start_nor_any_view(long number, string date)
    {
        // These are the saves that OldSaveFolderTests reads.
        var saveFolder = Path.Combine(folder, "device");
        Directory.CreateDirectory(saveFolder);
        foreach (var file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "Player", "SavedFolder", "device"), "player_*.save"))
        {
            File.Copy(file, Path.Combine(saveFolder, Path.GetFileName(file)));
        }

        Assert.Equal(17, PlayAndOpenAllViews());
        errors.Lines.Clear();
        RewriteSavedValues((key, value) =>
            value.TryGetValue(out string? text) && text is ['@', >= '0' and <= '9', ..] ? date
            : value.GetValueKind() != JsonValueKind.Number || key.EndsWith("type", StringComparison.Ordinal) ? value.DeepClone()
            : value.ToJsonString().Contains('.') ? JsonNode.Parse($"{number}.5")!
            : number);
        Assert.NotEqual(17, PlayAndOpenAllViews());
        Assert.Empty(errors.Lines);
    }

    /// <summary>A table may lose a row, and a save may come from a later version of the game.</summary>
    [Theory]
    [InlineData("in use", ".*_using|.*_equipped|.*_binding|.*_showing|equipped_item_id|pet_id|skill_id|.*_selected.*")]
    [InlineData("owned and in use", "type|id|hero_type|.*_id|.*_selected.*|linking_.*|.*_using|.*_equipped|.*_binding|.*_showing|.*_seen")]
    [InlineData("kinds", "(?!unit_).*_type|.*rarity|.*_state")]
    public void Saved_ids_that_are_in_no_table_break_nothing(string description, string keyPattern)
    {
        using (var game = new Device(folder))
        {
            game.Game.Quitting += static () => Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true);
            game.Wait(() => Device.IsPlaying, 10);
            PlayerService.QuestService.CheatMainQuest(120);
            CheatRows.GivePlenty();
            PlayerService.GearService.Weapons.QuickEquip();
            PlayerService.GearService.Armors.QuickEquip();
            PlayerService.PetService.Pets.QuickEquip();
            PlayerService.SkillService.Skills.QuickEquip();
            PlayerService.HeroService.OnEquipHero(105);
            PlayerService.WorldLandService.OnBindingHeroToLand(103, 1);
            PlayerService.DungeonService.OnDungeonRingSelectHeroes([101, 102]);
            PlayerService.DungeonService.OnEnterRingDungeon(heroPoint: 0, isSweep: false);
        }

        var keyRegex = new Regex($"^({keyPattern})$");
        var changedCount = 0;
        RewriteSavedValues((key, value) =>
        {
            if (key is "_id" or "device_id" || !keyRegex.IsMatch(key) || value.GetValueKind() != JsonValueKind.Number)
            {
                return value.DeepClone();
            }

            changedCount++;
            return UnknownId;
        });
        Assert.True(changedCount > 5, $"{description}: {changedCount}");
        errors.Lines.Clear();
        PlayAndOpenAllViews(static game =>
        {
            Assert.True(game.RunUntil(
                static () => ManagerModeBase.Instance!.AliveEnemies.Values.Any(
                    static enemy => enemy.CharacterStatsBridge.GetCurrentHealthPercent() < 1),
                20));
            Assert.DoesNotContain(UnknownId, PlayerService.HeroService.GetAllHeroesOwned());
            Assert.Equal(101, PlayerService.HeroService.GetHeroUsing());
            foreach (var items in Enum.GetValues<ResourceType>().Select(PlayerService.GetOwnedItems).OfType<OwnedItems>())
            {
                items.QuickEquip();
                Assert.Equal((false, false, false), (items.IsOwned(UnknownId), items.IsEquipped(UnknownId), items.CanEquipBetter));
            }
        });
        Assert.Empty(errors.Lines);
    }

    /// <summary>Starts the game, opens every modal and sheet, and returns the level of a hero.</summary>
    private int PlayAndOpenAllViews(Action<Device>? check = null)
    {
        using var game = new Device(folder);
        game.Game.Quitting += static () => Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true);
        game.Wait(() => Device.IsPlaying, 10);
        var heroLevel = PlayerService.HeroService.GetHeroLevel(102);
        foreach (var modal in Views.Keys.OfType<ModalType>().Where(static key => Enum.IsDefined(key)))
        {
            game.RunUntilEnded(UIController.Modals.Push(modal, playAnimation: false, args: GetSampleArguments(modal)));
            game.RunSeconds(1.2);
            game.RunUntilEnded(UIController.Modals.Clear());
        }

        foreach (var sheet in Views.Keys.OfType<SheetType>().Where(static key => Enum.IsDefined(key)))
        {
            var container = game.Game.Interface.Add(new SheetContainer());
            game.RunUntilEnded(container.Show(sheet, args: GetSampleArguments(sheet)));
            game.RunSeconds(1.2);
            container.Destroy();
        }

        check?.Invoke(game);
        return heroLevel;
    }

    private static object[] GetSampleArguments(Enum key) => Views.Make(key).Samples is [var first, ..] ? first.Arguments : [];

    /// <summary>Replaces each saved value. Values in a list are passed with the key of that list.</summary>
    private void RewriteSavedValues(Func<string, JsonValue, JsonNode> change)
    {
        var saveFolder = Path.Combine(folder, "device");
        using var storage = new Engine.Storage(saveFolder);
        foreach (var file in Directory.GetFiles(saveFolder, "player_*.save"))
        {
            var text = File.ReadAllText(file);
            var content = RewriteNode("", JsonNode.Parse(text[..text.LastIndexOf('\n')]))!;
            storage.Write(Path.GetFileNameWithoutExtension(file), System.Text.Encoding.UTF8.GetBytes(content.ToJsonString()));
        }

        JsonNode? RewriteNode(string key, JsonNode? node) => node switch
        {
            JsonObject map => new JsonObject(map.Select(pair => KeyValuePair.Create(pair.Key, RewriteNode(pair.Key, pair.Value)))),
            JsonArray list => new JsonArray([.. list.Select(item => RewriteNode(key, item))]),
            JsonValue value => change(key, value),
            _ => null,
        };
    }
}
