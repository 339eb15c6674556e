using System.Text;
using System.Text.RegularExpressions;
using Character;
using Effect;

namespace Workbench;

/// <summary>Finds bonuses and stats that were not updated after a change, and changes that were not saved.</summary>
internal sealed partial class TruthWatch : Watch
{
    private readonly Dictionary<SaveLoadService, string> saved = [];

    protected override void Look()
    {
        CheckEffects();
        CheckStats();
        CheckSaves();
    }

    private void CheckEffects()
    {
        var given = Enum.GetValues<EffectType>().SelectMany(PlayerService.EffectService.GetEffectData).ToHashSet();
        var due = EffectSources.Gather(EffectGroup.others).ToHashSet();
        Judge(nameof(EffectService), given.SetEquals(due),
            () => $"bonuses: [{string.Join(", ", due.Except(given))}] don't count yet, [{string.Join(", ", given.Except(due))}] still do");
    }

    private void CheckStats()
    {
        var service = PlayerService.PlayerStatsService;
        var due = service.CalculateStats();
        foreach (var type in Enum.GetValues<StatType>().Where(static type => type != StatType.none))
        {
            var (now, then) = (service.CurrentPlayerStats.GetStat(type).GetValueInDouble(), due.GetStat(type).GetValueInDouble());
            Judge(type, Math.Abs(now - then) <= 1e-4 * Math.Abs(then), () => $"old stat: {type} is {now} instead of {then}");
        }
    }

    // Automatic saving is off here. So IsDeviceBehind still tells whether somebody has asked to save a change.
    private void CheckSaves()
    {
        foreach (var collection in Singleton.Of<SavedCollections>().All)
        {
            if (collection.Device is not { } data)
            {
                continue;
            }

            var now = Read(SavedFields.Write(data, forDevice: true));
            if (!collection.IsDeviceBehind && saved.TryGetValue(collection, out var before) && now != before &&
                now != Game.Storage.Read(collection.CollectionName, Read))
            {
                var same = now.Zip(before).TakeWhile(static pair => pair.First == pair.Second).Count();
                Note($"unsaved: {collection.CollectionName} …{Digits().Replace(now[Math.Max(0, same - 60)..same], "#")}");
            }

            collection.IsDeviceBehind = false;
            saved[collection] = now;
        }
    }

    private static string Read(byte[] content) => Clocks().Replace(Encoding.UTF8.GetString(content), "");

    // Values that change all the time and are only saved now and then.
    [GeneratedRegex("\"(last_save_time|online_time|last_time_update_idle_soul|remain_time_use)\":[^,}]*")]
    private static partial Regex Clocks();

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Digits();
}
