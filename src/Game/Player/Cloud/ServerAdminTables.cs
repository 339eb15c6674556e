/*
 * Compares the SHA-256 hash of each table file with the one stored in its cloud document, and
 * rewrites the document only if they differ. FirebaseService awaits this at a start with internet,
 * before it creates the remote configuration. The row readers turn days into seconds, and the keys
 * they write must match those that EventTime and BundleTime read in Describe.
 */
using System.Globalization;
using System.Security.Cryptography;
using Events;
using FirebaseBackend;
using Platform;
using Shop;

namespace ServerAdminDatabase;

/// <summary>
/// Uploads the schedules of events and sales from the game's tables to the cloud, as no server team maintains them there.
/// </summary>
public static class ServerAdminTables
{
    /// <summary>
    /// Sits in the document beside the schedule. The Describe methods do not read it, so it does
    /// not affect loading.
    /// </summary>
    private const string TableHashTag = "published";

    /// <summary>
    /// Uploads each table that has changed since its last upload. If a document was edited in the cloud, it stays as it is
    /// until its table changes.
    /// </summary>
    public static Task Publish() => Task.WhenAll(
        Publish(ServerAdminDocumentName.EVENT_TIMES, static table => new()
        {
            [ServerAdminTag.EVENTS] = table.Read(ReadEvent).Select(ToDocument),
        }),
        Publish(ServerAdminDocumentName.SHOP_BUNDLE_TIMES, static table => new()
        {
            [ServerAdminTag.BUNDLE_TIME] = table.Read(ReadBundle).ToDictionary(),
        }));

    /// <summary>Returns the schedule of events from the table, for the Workbench. The game reads it from the cloud.</summary>
    public static IReadOnlyList<EventTime> ReadEventTimes(Content content) =>
        content.ReadTable(ServerAdminDocumentName.EVENT_TIMES).Read(ReadEvent);

    private static async Task Publish(string name, Func<Table, Dictionary<string, object?>> makeDocument)
    {
        var content = Game.Current.Content;
        var path = $"tables/{name}.csv";
        if (!content.Has(path))
        {
            return;
        }

        try
        {
            using var file = content.Open(path);
            var tableHash = Convert.ToHexString(SHA256.HashData(file));
            var document = Singleton.Of<FirebaseService>()
                .GetDocument(ServerAdminConstant.SERVER_ADMIN_COLLECTION_NAME, name);
            var currentDocument = await document.Get();
            // A document without a stored hash gives null, which equals no hash, so the table is
            // uploaded. After a failed read the stored hash is unknown, so nothing is written.
            if (currentDocument.Answer != CloudAnswer.Failed && !tableHash.Equals(currentDocument.Document.GetValueOrDefault(TableHashTag)))
            {
                var values = makeDocument(content.ReadTable(name));
                // Goes out in the same call as the values, so the hash changes only together with
                // the schedule it describes.
                values[TableHashTag] = tableHash;
                await document.Set(values);
            }
        }
        catch (Exception error) when (error is IOException or InvalidDataException or CloudException)
        {
            // The error ends here, so the other table and the start of the game can go on.
            Log.Error($"[SERVER_ADMIN] {name} was not published: {error.Message}");
        }
    }

    /// <summary>
    /// Lengths are whole days in the table: 7 in season_days becomes 604,800 seconds.
    /// </summary>
    private static EventTime ReadEvent(TableRow row) => new()
    {
        EventType = row.Key("event_type").Enum<EventType>(),
        FirstSeason = row["first_season"].Value(ReadDay),
        SeasonDuration = row["season_days"].Int * TimeConstant.SECONDS_OF_ONE_DAY,
        Interval = row["interval_days"].Int * TimeConstant.SECONDS_OF_ONE_DAY,
        IsLoop = row["is_loop"].Bool,
        IsActive = row["is_active"].Bool,
    };

    /// <summary>
    /// StartTime and EndTime are left out because CalculateEventTime derives them after loading.
    /// </summary>
    private static Dictionary<string, object?> ToDocument(EventTime time) => new()
    {
        [ServerAdminTag.EVENT_TYPE] = time.EventType,
        [ServerAdminTag.FIRST_SEASON] = time.FirstSeason,
        [ServerAdminTag.SEASON_DURATION] = time.SeasonDuration,
        [ServerAdminTag.INTERVAL] = time.Interval,
        [ServerAdminTag.IS_LOOP] = time.IsLoop,
        [ServerAdminTag.IS_ACTIVE] = time.IsActive,
    };

    private static KeyValuePair<string, object?> ReadBundle(TableRow row)
    {
        var type = row.Key("pack_type").Enum<PackType>();
        // The type is both key and field, as the loaded dictionary takes its keys from the field.
        // A pack type may have only one row: ToDictionary throws on a second.
        return new(type.ToString(), new Dictionary<string, object?>
        {
            [ServerAdminTag.PACK_TYPE] = type,
            [ServerAdminTag.START_TIME] = row["start_time"].Value(ReadDay),
            [ServerAdminTag.DURATION] = row["duration_days"].Int * TimeConstant.SECONDS_OF_ONE_DAY,
            [ServerAdminTag.INTERVAL] = row["interval_days"].Int * TimeConstant.SECONDS_OF_ONE_DAY,
            [ServerAdminTag.IS_LOOP] = row["is_loop"].Bool,
        });
    }

    /// <summary>
    /// Gives midnight UTC whatever the time zone of the device; text in another format throws.
    /// </summary>
    private static DateTime ReadDay(string text) => DateTime.ParseExact(
        text, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);
}
