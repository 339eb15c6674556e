using System.Text;
using System.Text.RegularExpressions;
using Character;
using Effect;

namespace Workbench;

/// <summary>Finds bonuses and stats that were not updated after a change, and changes that were not saved.</summary>
internal sealed partial class StaleDataCheck : StateCheck
{
    private readonly Dictionary<SaveLoadService, string> previousContents = [];

    protected override void Check()
    {
        CheckEffects();
        CheckStats();
        CheckSaves();
    }

    private void CheckEffects()
    {
        var appliedEffects = Enum.GetValues<EffectType>().SelectMany(PlayerService.EffectService.GetEffectData).ToHashSet();
        var expectedEffects = EffectSources.GetBonuses(EffectGroup.others).ToHashSet();
        ReportIfWrong(nameof(EffectService), appliedEffects.SetEquals(expectedEffects),
            () => $"bonuses: [{string.Join(", ", expectedEffects.Except(appliedEffects))}] don't count yet, " +
                $"[{string.Join(", ", appliedEffects.Except(expectedEffects))}] still do");
    }

    private void CheckStats()
    {
        var service = PlayerService.PlayerStatsService;
        var expectedStats = service.CalculateStats();
        foreach (var type in Enum.GetValues<StatType>().Where(static type => type != StatType.none))
        {
            var value = service.CurrentPlayerStats.GetStat(type).GetValueInDouble();
            var expectedValue = expectedStats.GetStat(type).GetValueInDouble();
            ReportIfWrong(type, Math.Abs(value - expectedValue) <= 1e-4 * Math.Abs(expectedValue),
                () => $"old stat: {type} is {value} instead of {expectedValue}");
        }
    }

    // Automatic saving is off in simulations. So HasUnsavedChanges still tells whether a change was marked to be saved.
    private void CheckSaves()
    {
        foreach (var collection in Singleton.Of<SavedCollections>().All)
        {
            if (collection.DeviceData is not { } data)
            {
                continue;
            }

            var content = RemoveChangingValues(SavedFields.Write(data, forDevice: true));
            if (!collection.HasUnsavedChanges &&
                previousContents.TryGetValue(collection, out var previousContent) && content != previousContent &&
                content != Game.Storage.Read(collection.CollectionName, RemoveChangingValues))
            {
                var commonLength = content.Zip(previousContent).TakeWhile(static pair => pair.First == pair.Second).Count();
                var lastCommonPart = content[Math.Max(0, commonLength - 60)..commonLength];
                AddError($"unsaved: {collection.CollectionName} …{Digits().Replace(lastCommonPart, "#")}");
            }

            collection.HasUnsavedChanges = false;
            previousContents[collection] = content;
        }
    }

    private static string RemoveChangingValues(byte[] content) => ChangingValues().Replace(Encoding.UTF8.GetString(content), "");

    // Values that change all the time and are only saved from time to time.
    [GeneratedRegex("\"(last_save_time|online_time|last_time_update_idle_soul|remain_time_use)\":[^,}]*")]
    private static partial Regex ChangingValues();

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Digits();
}
