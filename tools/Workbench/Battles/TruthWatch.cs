using System.Collections;
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;
using Character;
using Effect;
using Player;

namespace Workbench;

/// <summary>Finds stats that do not follow, and changes that nobody saved.</summary>
internal sealed partial class TruthWatch : Component
{
    private const BindingFlags All = BindingFlags.Instance | BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public;
    private readonly Dictionary<string, string> last = [];
    private readonly Dictionary<string, int> news = [];
    private readonly Dictionary<string, int> stale = [];

    public string[] TakeNews()
    {
        news[$"{Gameplay.Mode.ManagerModeBase.Waves} waves; more than one end: {string.Join(", ", Gameplay.Mode.ManagerModeBase.Doubles)}"] = 1;
        news[$"listeners {Listeners()}"] = 1;
        var modes = Count<Gameplay.Mode.ManagerModeBase>(Game.Scene.Root);
        news[$"modes alive {modes}"] = 1;
        string[] taken = [.. news.Select(static line => $"{line.Key} ({line.Value} times)")];
        news.Clear();
        return taken;
    }

    protected override void Started() => StartRoutine(Watch());

    private void Note(string what) => news[what] = news.GetValueOrDefault(what) + 1;

    private IEnumerator<Wait> Watch()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            CheckEffects();
            CheckStats();
            CheckSaves();
        }
    }

    private static int Count<T>(SceneObject below) where T : Component => (below.Active && below.Get<T>() is not null ? 1 : 0) + below.Children.Sum(Count<T>);

    public static string Listeners()
    {
        var singles = (Dictionary<Type, object>)typeof(Game).GetField("singles", All)!.GetValue(Game.Current)!;
        var counts = new Dictionary<string, int>();
        foreach (var bus in singles.Values.OfType<Messenger>())
        {
            var brokers = (IDictionary)typeof(Messenger).GetField("brokers", All)!.GetValue(bus)!;
            foreach (var scopes in brokers.Values)
            {
                foreach (DictionaryEntry entry in (IDictionary)scopes!)
                {
                    var count = (int)entry.Value!.GetType().GetField("count", All)!.GetValue(entry.Value)!;
                    var name = $"{entry.Key} {entry.Value.GetType().GetGenericArguments()[0].Name}";
                    counts[name] = counts.GetValueOrDefault(name) + count;
                }
            }
        }

        var ticks = singles.Values.Select(static s => s.GetType().GetProperty("Component")?.GetValue(s)).OfType<TimeManager.TimeUpdateService>().FirstOrDefault();
        var real = ticks is null ? 0 : ((ICollection<TimeManager.IUpdateRealTime>)typeof(TimeManager.TimeUpdateService).GetField("realTimeUpdates", All)!.GetValue(ticks)!).Count;
        var game = ticks is null ? 0 : ((ICollection<TimeManager.IUpdateInGameTime>)typeof(TimeManager.TimeUpdateService).GetField("inGameTimeUpdates", All)!.GetValue(ticks)!).Count;
        return $"{counts.Values.Sum()} real {real} game {game}; most {string.Join(", ", counts.OrderByDescending(static c => c.Value).Take(6).Select(static c => $"{c.Key} {c.Value}"))}";
    }

    private static string Tell(EffectData e) => $"{e.EffectType}/{e.EffectTarget}/{e.EffectTargetId}/{e.EffectCalculation}/{e.EffectValue:R}";

    private void CheckEffects()
    {
        var service = PlayerService.EffectService;
        var now = (ILookup<EffectType, EffectData>)typeof(EffectService).GetField("effects", All)!.GetValue(service)!;
        var have = now.SelectMany(static g => g).Select(Tell).Order().ToArray();
        var should = EffectSources.Gather(EffectRound.others).Select(Tell).Order().ToArray();
        if (!have.SequenceEqual(should))
        {
            var missing = should.Except(have).Take(2);
            var over = have.Except(should).Take(2);
            Count("effects", $"effects are old: missing {string.Join(' ', missing)} over {string.Join(' ', over)}");
        }
        else
        {
            stale.Remove("effects");
        }
    }

    private void Count(string kind, string text)
    {
        stale[kind] = stale.GetValueOrDefault(kind) + 1;
        if (stale[kind] == 2)
        {
            Note(text);
        }
    }

    private void CheckStats()
    {
        var service = PlayerService.PlayerStatsService;
        var fresh = (Stats)typeof(PlayerStatsService).GetMethod("CalculateStats", All)!.Invoke(service, null)!;
        foreach (var type in Enum.GetValues<StatType>())
        {
            if (type == StatType.none)
            {
                continue;
            }

            var a = service.CurrentPlayerStats.GetStat(type).GetValueInDouble();
            var b = fresh.GetStat(type).GetValueInDouble();
            if (Math.Abs(a - b) > 1e-4 * Math.Max(1e-9, Math.Abs(b)))
            {
                Count($"stat {type}", $"{type} is old by {(a - b) / b:P1}");
            }
            else
            {
                stale.Remove($"stat {type}");
            }

            // The fighter's own
            var hero = Gameplay.Mode.ManagerModeBase.Instance?.Player;
            if (hero is not null && type is StatType.attack or StatType.attack_speed)
            {
            }
        }
    }

    private void CheckSaves()
    {
        var saves = Singleton.Of<PlayerSaveLoadService>();
        saves.IsStart = false;
        var all = typeof(PlayerSaveLoadService).GetField("collections", All)!.GetValue(saves)!;
        var list = (IEnumerable)all.GetType().GetProperty("All", All)!.GetValue(all)!;
        foreach (SaveLoadService collection in list)
        {
            var behind = typeof(SaveLoadService).GetProperty("IsDeviceBehind", All)!;
            var device = (BasePlayerComponent?)typeof(SaveLoadService).GetProperty("Device", All)!.GetValue(collection);
            if (device is null)
            {
                continue;
            }

            var text = Stamp().Replace(Encoding.UTF8.GetString(SavedFields.Write(device, true)), "");
            if ((bool)behind.GetValue(collection)!)
            {
                behind.SetValue(collection, false);
            }
            else if (last.TryGetValue(collection.CollectionName, out var before) && before != text && Stamp().Replace(Game.Storage.Read(collection.CollectionName, static bytes => Encoding.UTF8.GetString(bytes)) ?? "", "") != text)
            {
                var i = 0;
                while (i < Math.Min(text.Length, before.Length) && text[i] == before[i])
                {
                    i++;
                }

                var from = Math.Max(0, i - 60);
                Note($"{collection.CollectionName} changed unsaved: …{Digits().Replace(text[from..Math.Min(text.Length, i + 10)], "#")}");
            }

            last[collection.CollectionName] = text;
        }
    }

    [GeneratedRegex("\"(last_save_time|online_time|last_time_update_idle_soul|remain_time_use)\":[^,}]*")]
    private static partial Regex Stamp();

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Digits();
}
